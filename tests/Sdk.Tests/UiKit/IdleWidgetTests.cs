/*
 * Guards against widgets that keep the screen redrawing once they have nothing left to animate.
 * The test puts lines, a path follower, a progress bar, a tooltip, a timer, particles and typed
 * letters on one canvas, starts them, lets them settle and then counts the drawn frames.
 */
using Corvantis.TechArt;
using CorvantisUILine = Zorvane.Scripts.UI.BundleObject.CorvantisUILine;
using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests.UiKit;

public sealed class IdleWidgetTests : PageTest
{
    [Fact]
    public void Idle_widgets_cause_no_redraw()
    {
        Canvas.With(
            Box("From").Pin(Align.Left).Add(out UIFollowPathControlPoint from),
            Box("To").Pin(Align.Right).Add(out UIFollowPathControlPoint to),
            CorvantisUILine.BuildFilled(Leaf)
                .Get(out CorvantisUILine line)
                .With(Box("Head").Add(out Image _).Get(out Rectangle head)),
            Box("Follower").Add(out Image follower),
            ProgressBarWithDividers.Build().Get(out ProgressBarWithDividers bar),
            TooltipPositioner.Build(above: true, Text("A bubble")).Get(out TooltipPositioner bubble),
            TimerView.Build().Get(out TimerView timer),
            Sparks().Get(out ParticleSystem sparks),
            Text("Letters").Add(out TypewriterEffect _));
        line.controlPoints = [from.Rectangle, to.Rectangle];

        // The page stays hidden until its components have their points, target and line, so they
        // are activated fully wired.
        var page = Box("Page").Hidden().Add(out UIFollowPath path).Add(out ProgressionEventsUIFollow follow);
        path.controlPoints = [from, to];
        path.target = follower.Rectangle;
        path.time = 0.3f;
        path.pixelsPerUnit = 100;
        follow.UILine = line;
        follow.TargetRectTransform = head;

        Canvas.With(page);
        page.SetActive(true);

        bubble.target = from.Rectangle;
        line.HeadOffset = 0.7f;
        bar.Init(3, 60);
        bar.SetProgress(30, animate: true, keepProgress: false);
        timer.Init(Time.Local.AddDays(2));
        sparks.Play();

        // Four seconds let the bar, the sparks and the letters come to rest; the second after that
        // must not add a single picture.
        Host.Run(4);
        var pictures = Drawing.FrameCount;
        Host.Run(1);
        Assert.Equal(pictures, Drawing.FrameCount);
    }
}
