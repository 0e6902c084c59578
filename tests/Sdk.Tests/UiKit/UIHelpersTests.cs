using System.Numerics;

namespace Zorvane.Game.Tests;

public sealed class UIHelpersTests : GameTest
{
    static Rectangle Box(SceneObject? parent, float x, float y, float width, float height)
    {
        var box = SceneObject.Create("Box", parent).Rectangle;
        box.AnchoredPosition = new(x, y);
        box.SizeDelta = new(width, height);
        return box;
    }

    [Theory]
    [InlineData(0.5f, 500)]
    [InlineData(0, 800)]
    [InlineData(1, 200)]
    public void An_item_is_scrolled_to_a_relative_position_in_the_visible_area(float at, float shown)
    {
        var view = Box(null, 0, 500, 400, 600);
        var scroll = view.Object.Add<ScrollView>();
        scroll.Content = Box(view.Object, 0, -700, 400, 2000);

        var item = Box(scroll.Content.Object, 0, 200, 400, 100);
        scroll.Velocity = new(0, 900);

        UIHelpers.VerticalScrollTo(item.Object, at, -1000);
        Host.Run(3);
        Assert.Equal(shown, item.WorldPosition.Y, 1f);
    }

    [Fact]
    public void An_item_outside_of_a_scroll_view_is_reported()
    {
        Assert.Null(UIHelpers.VerticalScrollTo(SceneObject.Create("Lost"), 0, 1));
        Assert.Contains(Logged, static line => line.Text.Contains("Cant find scroll rect to move Lost"));
    }

    [Theory]
    [InlineData(0, 100, 0)]
    [InlineData(-480, 100, -450)]
    [InlineData(470, 100, 450)]
    [InlineData(0, 1200, 100)]   // too wide, so it overflows on the right
    public void A_tooltip_stays_within_its_bounds(float pointsAt, float width, float expected)
    {
        var bounds = Box(null, 0, 0, 1000, 500);
        var bubble = Box(null, 0, 40, width, 100);
        var hand = Box(null, pointsAt, 0, 10, 10);

        UIHelpers.ClampTransformXToBounds(bubble, bounds, bubble, hand, new(pointsAt, 40));
        Assert.Equal(new Vector3(expected, 40, 0), bubble.WorldPosition);
    }
}
