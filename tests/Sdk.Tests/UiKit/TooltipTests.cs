/*
 * Checks where tooltips and the tutorial hand end up on the screen. ShowTooltip pins a target and
 * a bubble, links the two and runs two frames, so that the positioner has moved the bubble before
 * a test measures it. Scene positions pass through ToUnits, because the expected values are in
 * canvas units. The tutorial test runs one tour of two targets twice on the same object, so each
 * tour must leave it ready for the next.
 */
using System.Text;
using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests.UiKit;

public sealed class TooltipTests : PageTest
{
    /// <summary>Shows a tooltip for a target at a distance from the middle of the screen, in canvas units.</summary>
    TooltipPositioner ShowTooltip(float targetX)
    {
        // The pivot moves to the left edge below, so pinning at targetX - 20 puts the middle of
        // the 40 units at targetX: for 500, the target spans 480 to 520.
        Canvas.With(Box("Target").Size(40, 40).Pin(Align.Center, targetX - 20).Get(out Rectangle target));
        target.Pivot = new(0, 0.5f);   // the tooltip must still point at the middle

        // The 77 is a position that the tooltip must give up to follow its target, while the 200
        // is the height that it must keep.
        var bubble = TooltipPositioner.Build(above: true, Text("A gift for every ten rows"))
            .Pin(Align.Center, 77, 200)
            .Get(out TooltipPositioner tooltip);
        tooltip.target = target;
        Canvas.With(bubble);
        Host.Frames(2);
        return tooltip;
    }

    /// <summary>Converts a distance in the scene to canvas units.</summary>
    float ToUnits(float distance) => distance / Canvas.Rectangle.LocalScale.X;

    [Theory]
    [InlineData(-500)]
    [InlineData(0)]
    [InlineData(500)]
    public void A_tooltip_points_at_its_target_and_keeps_its_height(float targetX)
    {
        var tooltip = ShowTooltip(targetX);
        Assert.Equal(targetX, ToUnits(tooltip.tail!.WorldPosition.X), 0.1f);
        Assert.Equal(200, tooltip.Rectangle.AnchoredPosition.Y, 1);
    }

    /// <summary>The edges of the screen are 540 units from its middle.</summary>
    [Fact]
    public void A_tooltip_is_centred_above_its_target_unless_that_is_too_close_to_an_edge_of_the_screen()
    {
        Assert.Equal(0, ToUnits(ShowTooltip(targetX: 0).Rectangle.WorldCenter.X), 0.1f);

        var left = ShowTooltip(targetX: -500).Rectangle.WorldArea();
        // Centred on -500, the bubble would stick out of the screen, so it stops 24 units from the
        // edge, at -516.
        Assert.Equal(-540 + 24, ToUnits(left.X), 0.1f);

        var right = ShowTooltip(targetX: 500).Rectangle.WorldArea();
        Assert.Equal(540 - 24, ToUnits(right.X + right.Width), 0.1f);
    }

    [Fact]
    public void The_tutorial_hand_visits_its_targets_until_a_press()
    {
        const string texts = """{"languages":[{"code":"en","name":"English"}],"terms":{"first":{"en":"Here"}}}""";
        Localization.Load(new MemoryStream(Encoding.UTF8.GetBytes(texts)));

        Canvas.With(
            Box("First").Size(40, 40).Pin(Align.Left, 100).Get(out Rectangle first),
            Box("Second").Size(40, 40).Pin(Align.BottomRight, 100, 100).Get(out Rectangle second),
            TooltipTutorial.Build().Get(out TooltipTutorial tutorial));
        var hand = tutorial.hand;
        Host.Frame();
        Assert.False(hand.Object.ActiveSelf);

        AssertTour(newHeight: 1170);
        AssertTour(newHeight: 960);   // it can be shown again

        void AssertTour(int newHeight)
        {
            // Two targets but one term: the second stop has no words, so the text must be cleared
            // there.
            tutorial.ShowTutorial(new([first, second], ["first"]));
            Host.Run(0.7);
            Assert.Equal(first.WorldCenter.X, hand.WorldPosition.X, 3);
            Assert.Equal("Here", Words());

            Host.Run(2.5);
            Assert.Equal(second.WorldCenter.X, hand.WorldPosition.X, 3);
            Assert.Equal("", Words());

            // The second target hangs from the bottom right corner, so a new height moves it, and
            // the hand must follow while it rests there.
            Host.Resize(540, newHeight);
            Host.Frame();
            Assert.Equal(second.WorldCenter.Y, hand.WorldPosition.Y, 3);

            InputFeed.Press();
            Host.Frame();
            Assert.False(hand.Object.ActiveSelf);
            // Ends the press so that the next tour does not begin with a finger down.
            InputFeed.Release();
        }

        // Includes inactive objects, so the label is found even while the tooltip is hidden.
        string Words() => tutorial.tooltip.Object.GetInChildren<TextLabel>(withInactive: true)!.Text;
    }
}
