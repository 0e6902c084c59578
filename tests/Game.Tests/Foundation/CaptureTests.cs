/*
 * Tests two helpers on a bare scene with one camera and one canvas: the capture of a screen region
 * into a sprite, and the scroller that brings a target into view. The constructor builds the
 * canvas that both tests hang their objects on. Both helpers work over several frames, so frames
 * have to run before their results are read.
 */
using SkiaSharp;
using Zorvane.Engine;
using Zorvane.Scripts.Helpers;

namespace Zorvane.Game.Tests;

public sealed class CaptureTests : GameTest
{
    readonly SceneObject canvas;

    public CaptureTests()
    {
        SceneObject.Create("camera").Add<Camera>();
        canvas = SceneObject.Create("canvas");
        canvas.Add<Canvas>();
        canvas.Add<CanvasScaler>();
    }

    /// <summary>
    /// Makes a centred square. Later ones lie on top of earlier ones, so the badge covers the
    /// middle of the red one.
    /// </summary>
    SceneObject Paint(Color color, float width)
    {
        var paint = new SceneObject("paint", canvas);
        paint.Rectangle.SizeDelta = new(width, width);
        paint.Add<Image>().Color = color;
        return paint;
    }

    [Fact]
    public void A_part_of_the_screen_is_taken_without_what_hides_from_it()
    {
        Paint(new(1, 0, 0), 400);
        var badge = Paint(new(0, 0, 1), 100);
        var capture = new CaptureRegionToSprite();
        capture.PrepareForScreenshot += () => badge.SetActive(false);
        capture.ScreenshotCaptured += () => badge.SetActive(true);
        Host.Frame();
        // The coroutine runs at once up to its first wait, which already hides the badge; the
        // picture is taken and the badge returns with the next frame.
        canvas.Get<Canvas>()!.Run(capture.CaptureGameScreen(Camera.Main, new(-0.501f, -1, 1, 2)));
        Assert.False(badge.ActiveSelf);
        Host.Frame();
        Assert.True(badge.ActiveSelf);

        // 96 pixels are one unit: both corners go down to whole pixels.
        var picture = capture.SpriteOutput!;
        // The region runs from -0.501 to 0.499, or -48.096 to 47.904 pixels. Rounded down these
        // are -49 and 47, so the width stays 96; the height is 2 * 96.
        Assert.Equal(new(96, 192), picture.Size);
        using var pixels = SKBitmap.Decode(picture.Texture.ToPng());
        // The middle, where the blue badge would be if it had not been hidden.
        Assert.Equal(new SKColor(255, 0, 0), pixels.GetPixel(48, 96));

        // A region without height gives an empty picture rather than an error.
        canvas.Get<Canvas>()!.Run(capture.CaptureGameScreen(Camera.Main, new(50, 0, 1, 0)));
        Host.Frame();
        Assert.Equal(0, capture.SpriteOutput!.Size.Y);
    }

    /// <summary>
    /// Content of 1000 in a view of 500 leaves 500 to scroll, with 1 at the top. Row 5 ends at 600,
    /// so the view moves by 100 and stops at 1 - 100 / 500 = 0.8.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]       // in view already
    [InlineData(9, 0)]
    [InlineData(5, 0.8f)]    // just in view at the lower edge
    public void A_view_scrolls_until_the_target_is_seen(int row, float position)
    {
        var view = new SceneObject("view", canvas);
        view.Rectangle.SizeDelta = new(100, 500);
        var content = new SceneObject("content", view).Rectangle;
        (content.Pivot, content.AnchorMin, content.AnchorMax, content.SizeDelta) = (new(0.5f, 1), new(0.5f, 1), new(0.5f, 1), new(100, 1000));
        var rows = Enumerable.Range(0, 10).Select(i =>
        {
            var item = new SceneObject($"{i}", content.Object).Rectangle;
            (item.AnchorMin, item.AnchorMax, item.SizeDelta, item.AnchoredPosition) = (new(0.5f, 1), new(0.5f, 1), new(100, 100), new(0, -100 * i - 50));
            return item;
        }).ToList();
        // Adding the scroller also brings the ScrollView that is fetched next.
        var scroller = view.Add<TargetedAutoScroller>();
        var scroll = view.Get<ScrollView>()!;
        scroll.Content = content;
        scroller.ScrollToTop();
        scroller.ScrollTo(rows[row]);
        Host.Run(2);
        Assert.Equal(position, scroll.VerticalPosition, 0.01);
    }
}
