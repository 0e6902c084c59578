/*
 * Checks how far a view scrolls to reveal a row, using a view 500 units high, content of 1000
 * units and a scroll that starts at the top.
 */
using System.Numerics;

namespace Zorvane.Game.Tests;

public sealed class AutoScrollerTests : PageTest
{
    /// <summary>
    /// The view shows 5 of 10 rows. Its position is 1 at the top and 0 at the bottom, and each hidden row counts 0.2.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]      // already in view
    [InlineData(5, 0.8f)]   // just below the view
    [InlineData(9, 0)]
    public void A_view_scrolls_only_until_the_target_is_visible(int row, float position)
    {
        const float rowHeight = 100;
        var view = new SceneObject("view", Canvas);
        view.Rectangle.SizeDelta = new(100, 5 * rowHeight);

        // With pivot and anchors at the top, the content extends downwards, so the rows have
        // negative offsets.
        var top = new Vector2(0.5f, 1);
        var content = new SceneObject("content", view).Rectangle;
        content.Pivot = top;
        content.AnchorMin = top;
        content.AnchorMax = top;
        content.SizeDelta = new(100, 10 * rowHeight);
        var rows = Enumerable.Range(0, 10).Select(CreateRow).ToList();

        var scroller = view.Add<TargetedAutoScroller>();
        // Only the scroller was added, so it has to bring the scroll view along.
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
            item.SizeDelta = new(100, rowHeight);
            // Places the middle of the row. Row 5 covers 500 to 600, so 100 of the 500 hidden
            // units must scroll: 1 - 100 / 500 = 0.8.
            item.AnchoredPosition = new(0, -(index + 0.5f) * rowHeight);
            return item;
        }
    }
}
