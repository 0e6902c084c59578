/*
 * Drives the screen animation graph through an animator and checks the states it passes and the
 * alpha it gives the canvas group. The constructor builds one attached screen per test. Tests then
 * fire triggers, advance the host frame by frame, and compare the state names seen on the way,
 * joined by spaces.
 */
namespace Zorvane.Engine.Tests;

public sealed class ScreenMotionTests : HostTest
{
    readonly CanvasGroup group;
    readonly Animator animator;

    public ScreenMotionTests()
    {
        var screen = new SceneObject("screen");
        group = screen.Add<CanvasGroup>();
        animator = screen.Add<Animator>();
        animator.Graph = ScreenAnimations.Graph;
        animator.KeepState = true;
        // Attaching comes last, so the graph and KeepState are already set when the component
        // hooks run.
        screen.SetParent(null);
    }

    string RecordStates(double seconds)
    {
        // Rounds up, so the recorded frames cover at least the requested time.
        var frames = (int)Math.Ceiling(seconds / OffscreenHost.FrameSeconds);
        return animator.RecordStates(Host, frames);
    }

    [Fact]
    public void A_screen_is_fully_visible_until_its_opening_animation_starts()
    {
        Assert.Equal("Init", RecordStates(0.5));
        Assert.Equal(1, group.Alpha);
    }

    [Fact]
    public void A_screen_opens_idles_and_closes_without_a_flash()
    {
        animator.Trigger("Open");
        // A trigger only takes effect in the next frame. That frame must already show alpha 0, or
        // the screen would flash before fading in.
        Assert.Equal("Init", animator.Current.Name);
        Host.Frame();
        Assert.Equal(0, group.Alpha);

        Assert.Equal("Opening Idle", RecordStates(0.4));
        Assert.Equal(1, group.Alpha);

        animator.Trigger("Close");
        Assert.Equal("Close Off", RecordStates(0.3));
        Assert.Equal(0, group.Alpha);

        // Closing a closed screen again must not replay the fade from a visible alpha.
        animator.Trigger("Close");
        RecordStates(0.05);
        Assert.Equal(0, group.Alpha);
    }

    [Fact]
    public void A_screen_opened_and_closed_in_one_frame_never_opens()
    {
        animator.Trigger("Open");
        animator.Trigger("Close");
        Assert.Equal("Close Off", RecordStates(0.5));
    }

    [Fact]
    public void Closing_an_inactive_screen_waits_until_it_is_active()
    {
        animator.Object.SetActive(false);
        animator.Trigger("Close");
        // The trigger is kept while the object is inactive and acts once it is active again.
        Assert.Equal("Init", RecordStates(0.5));
        animator.Object.SetActive(true);
        Assert.Equal("Close Off", RecordStates(0.5));
    }
}
