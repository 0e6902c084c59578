using System.Numerics;

namespace Zorvane.Game.Tests;

public sealed class AutoScrollerTests : PageTest
{
    [Theory]
    [InlineData(0, 1)]       // already in view
    [InlineData(9, 0)]
    [InlineData(5, 0.8f)]    // just below the view
    public void A_view_scrolls_only_until_the_target_is_visible(int row, float position)
    {
        var view = new SceneObject("view", Canvas);
        view.Rectangle.SizeDelta = new(100, 500);

        var top = new Vector2(0.5f, 1);
        var content = new SceneObject("content", view).Rectangle;
        content.Pivot = top;
        content.AnchorMin = top;
        content.AnchorMax = top;
        content.SizeDelta = new(100, 1000);
        var rows = Enumerable.Range(0, 10).Select(CreateRow).ToList();

        var scroller = view.Add<TargetedAutoScroller>();
        var scroll = view.Get<ScrollView>()!;
        scroll.Content = content;

        scroller.ScrollToTop();
        scroller.ScrollTo(rows[row]);
        Host.Run(2);
        Assert.Equal(position, scroll.VerticalPosition, 0.01);

        Rectangle CreateRow(int index)
        {
            var item = new SceneObject($"{index}", content.Object).Rectangle;
            item.AnchorMin = top;
            item.AnchorMax = top;
            item.SizeDelta = new(100, 100);
            item.AnchoredPosition = new(0, -100 * index - 50);
            return item;
        }
    }
}
