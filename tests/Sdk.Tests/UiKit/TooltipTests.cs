using System.Text;
using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests.UiKit;

public sealed class TooltipTests : PageTest
{
    [Theory]
    [InlineData(-500, 24)]  // shifted to the right
    [InlineData(0, null)]
    [InlineData(500, -24)]
    public void A_tooltip_stays_on_the_screen_and_points_at_its_target(float at, int? gap)
    {
        Canvas.With(Box("Target").Size(40, 40).Pin(Align.Center, at - 20).Get(out Rectangle target));
        target.Pivot = new(0, 0.5f);   // the tooltip must still point at the middle
        var bubble = TooltipPositioner.Build(above: true, Text("A gift for every ten rows"))
            .Pin(Align.Center, 77, 200)
            .Get(out TooltipPositioner positioner);
        positioner.target = target;
        Canvas.With(bubble);
        Host.Frames(2);

        var unit = Canvas.Rectangle.LocalScale.X;
        Assert.Equal(at * unit, positioner.tail!.WorldPosition.X, 3);
        Assert.Equal(200, bubble.Rectangle.AnchoredPosition.Y, 1);
        if (gap is null)
        {
            Assert.Equal(at * unit, bubble.Rectangle.WorldCenter.X, 3);
            return;
        }

        var screen = Canvas.Rectangle.WorldArea();
        var seen = bubble.Rectangle.WorldArea();
        var leftGap = seen.X - screen.X;
        var rightGap = seen.X + seen.Width - screen.X - screen.Width;
        Assert.Equal(gap.Value * unit, gap > 0 ? leftGap : rightGap, 3);
    }

    [Fact]
    public void The_tutorial_hand_visits_its_targets_until_a_press()
    {
        const string texts = """{"languages":[{"code":"en","name":"English"}],"terms":{"first":{"en":"Here"}}}""";
        Localization.Load(new MemoryStream(Encoding.UTF8.GetBytes(texts)));

        Canvas.With(
            Box("First").Size(40, 40).Pin(Align.Left, 100).Get(out Rectangle first),
            Box("Second").Size(40, 40).Pin(Align.BottomRight, 100, 100).Get(out Rectangle second),
            TooltipTutorial.Build().Get(out TooltipTutorial hint));
        var hand = hint.hand;

        Host.Frame();
        Assert.False(hand.Object.ActiveSelf);

        for (var shown = 0; shown < 2; shown++)
        {
            hint.ShowTutorial(new([first, second], ["first"]));
            Host.Run(0.7);
            Assert.Equal(first.WorldCenter.X, hand.WorldPosition.X, 3);
            Assert.Equal("Here", Words());

            Host.Run(2.5);
            Assert.Equal(second.WorldCenter.X, hand.WorldPosition.X, 3);
            Assert.Equal("", Words());

            Host.Resize(540, shown == 0 ? 1170 : 960);
            Host.Frame();
            Assert.Equal(second.WorldCenter.Y, hand.WorldPosition.Y, 3);

            InputFeed.Press();
            Host.Frame();
            Assert.False(hand.Object.ActiveSelf);
            InputFeed.Release();
        }

        string Words() => hint.tooltip.Object.GetInChildren<TextLabel>(withInactive: true)!.Text;
    }
}
