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
        var content = new SceneObject("content", view).Rectangle;
        content.Pivot = content.AnchorMin = content.AnchorMax = new(0.5f, 1);
        content.SizeDelta = new(100, 1000);
        var rows = Enumerable.Range(0, 10).Select(i =>
        {
            var item = new SceneObject($"{i}", content.Object).Rectangle;
            item.AnchorMin = item.AnchorMax = new(0.5f, 1);
            item.SizeDelta = new(100, 100);
            item.AnchoredPosition = new(0, -100 * i - 50);
            return item;
        }).ToList();
        var scroller = view.Add<TargetedAutoScroller>();
        var scroll = view.Get<ScrollView>()!;
        scroll.Content = content;
        scroller.ScrollToTop();
        scroller.ScrollTo(rows[row]);
        Host.Run(2);
        Assert.Equal(position, scroll.VerticalPosition, 0.01);
    }
}
