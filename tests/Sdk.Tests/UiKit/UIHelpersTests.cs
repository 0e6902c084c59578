/*
 * Checks UI positioning helpers by the world positions they leave behind. Box builds plain
 * rectangles, and the expected numbers follow from their centres and sizes. The scroll test lets
 * the engine run before it measures, whereas the tooltip test reads the position right after the
 * call.
 */
using System.Numerics;

namespace Zorvane.Game.Tests;

public sealed class UIHelpersTests : GameTest
{
    /// <summary>
    /// The position is that of the box's centre relative to its parent's, so a box reaches half its
    /// size to either side.
    /// </summary>
    static Rectangle Box(SceneObject? parent, float x, float y, float width, float height)
    {
        var box = SceneObject.Create("Box", parent).Rectangle;
        box.AnchoredPosition = new(x, y);
        box.SizeDelta = new(width, height);
        return box;
    }

    /// <summary>The visible area reaches from 200 to 800.</summary>
    [Theory]
    [InlineData(0.5f, 500)]
    [InlineData(0, 800)]
    [InlineData(1, 200)]
    public void An_item_is_scrolled_to_a_relative_position_in_the_visible_area(float position, float height)
    {
        var view = Box(null, x: 0, y: 500, width: 400, height: 600);
        var scroll = view.Object.Add<ScrollView>();
        // The content's centre lies at world height 500 - 700 = -200, so its top edge at 800 meets
        // the top of the view. The item starts at -200 + 200 = 0, below the visible area.
        scroll.Content = Box(view.Object, x: 0, y: -700, width: 400, height: 2000);
        var item = Box(scroll.Content.Object, x: 0, y: 200, width: 400, height: 100);
        scroll.Velocity = new(0, 900);   // must not move it any further

        UIHelpers.VerticalScrollTo(item.Object, position, speed: -1000);
        Host.Run(3);
        Assert.Equal(height, item.WorldPosition.Y, 1f);
    }

    [Fact]
    public void An_item_outside_of_a_scroll_view_is_reported()
    {
        // The object has no parent, so no scroll view can be found above it; the call returns null
        // and logs instead of throwing.
        Assert.Null(UIHelpers.VerticalScrollTo(SceneObject.Create("Lost"), 0, 1));
        Assert.Contains(Logged, static line => line.Text.Contains("Cant find scroll rect to move Lost"));
    }

    /// <summary>The bounds reach from -500 to 500.</summary>
    [Theory]
    [InlineData(0, 100, 0)]
    [InlineData(-480, 100, -450)]
    [InlineData(470, 100, 450)]
    [InlineData(0, 1200, 100)]   // too wide, so it overflows on the right
    public void A_tooltip_stays_within_its_bounds(float targetX, float width, float expectedX)
    {
        var bounds = Box(null, x: 0, y: 0, width: 1000, height: 500);
        var tooltip = Box(null, x: 0, y: 40, width, height: 100);
        var target = Box(null, targetX, y: 0, width: 10, height: 10);

        // At -480 the tooltip would begin at -530, so it is moved by 30 to -450. With a width of
        // 1200 its left edge stays at -500, which puts the centre at -500 + 600 = 100.
        UIHelpers.ClampTransformXToBounds(tooltip, bounds, tooltip, target, new(targetX, 40));
        Assert.Equal(new Vector3(expectedX, 40, 0), tooltip.WorldPosition);
    }
}
