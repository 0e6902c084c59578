/*
 * Checks capturing a part of the screen as a sprite and showing a screenshot elsewhere.
 * StartCapture only begins a capture, so a frame has to run before SpriteOutput is read.
 */
using SkiaSharp;

namespace Zorvane.Game.Tests;

public sealed class CaptureTests : PageTest
{
    readonly CaptureRegionToSprite capture = new();

    SceneObject AddSquare(Color color, float width)
    {
        var square = new SceneObject("square", Canvas);
        square.Rectangle.SizeDelta = new(width, width);
        square.Add<Image>().Color = color;
        return square;
    }

    /// <summary>Captures a region of the screen, whose middle is at (0, 0), at the end of the next frame.</summary>
    void StartCapture(Area region) => Canvas.Get<Canvas>()!.Run(capture.CaptureGameScreen(Camera.Main, region));

    [Fact]
    public void A_captured_region_omits_objects_hidden_for_the_screenshot()
    {
        AddSquare(new(1, 0, 0), 400);
        // Covers the middle of the red square, so the pixel read there would be blue if the badge
        // were captured.
        var badge = AddSquare(new(0, 0, 1), 100);
        capture.PrepareForScreenshot += () => badge.SetActive(false);
        capture.ScreenshotCaptured += () => badge.SetActive(true);
        Host.Frame();

        StartCapture(new(-1, -1, 2, 2));
        // No frame has run since the start, so the badge is hidden in time for the captured one.
        Assert.False(badge.ActiveSelf);
        Host.Frame();
        Assert.True(badge.ActiveSelf);

        using var pixels = SKBitmap.Decode(capture.SpriteOutput!.Texture.ToPng());
        Assert.Equal(new SKColor(255, 0, 0), pixels.GetPixel(pixels.Width / 2, pixels.Height / 2));
    }

    /// <summary>One unit is 96 pixels.</summary>
    [Theory]
    [InlineData(-0.501f, 1, 2, 96, 192)]   // the left and the right edge are both rounded down
    [InlineData(50, 1, 0, 0, 0)]           // outside the screen
    public void A_captured_region_consists_of_whole_pixels(
        float left, float width, float height, int widthInPixels, int heightInPixels)
    {
        // The edges of the first case are at -0.501 * 96 = -48.096 and 0.499 * 96 = 47.904 from
        // the middle. Rounded down, they are -49 and 47, which are 96 pixels apart. Rounding the
        // right edge up would give 97.
        StartCapture(new(left, 0, width, height));
        Host.Frame();
        Assert.Equal(new(widthInPixels, heightInPixels), capture.SpriteOutput!.Size);
    }

    [Fact]
    public void A_screenshot_is_displayed_on_another_screen()
    {
        var screenshot = new Sprite(Texture.White, pivot: default);
        using var container = new Container();
        container.Bind<IScreenshotHolder>().FromInstance(new ScreenshotHolder { Screenshot = screenshot });

        var image = AddSquare(Color.White, 10).Get<Image>()!;
        image.Object.Add<ScreenshotDisplay>().destinationImage = image;
        // Comes before the frame, so that the display has its holder when it runs.
        container.Inject(image.Object);
        Host.Frame();
        Assert.Same(screenshot, image.Sprite);
    }
}
