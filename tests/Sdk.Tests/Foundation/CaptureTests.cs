using SkiaSharp;

namespace Zorvane.Game.Tests;

public sealed class CaptureTests : PageTest
{
    SceneObject Paint(Color color, float width)
    {
        var paint = new SceneObject("paint", Canvas);
        paint.Rectangle.SizeDelta = new(width, width);
        paint.Add<Image>().Color = color;
        return paint;
    }

    [Fact]
    public void A_captured_region_omits_objects_hidden_for_the_screenshot()
    {
        Paint(new(1, 0, 0), 400);
        var badge = Paint(new(0, 0, 1), 100);

        var capture = new CaptureRegionToSprite();
        capture.PrepareForScreenshot += () => badge.SetActive(false);
        capture.ScreenshotCaptured += () => badge.SetActive(true);
        Host.Frame();

        Canvas.Get<Canvas>()!.Run(capture.CaptureGameScreen(Camera.Main, new(-0.501f, -1, 1, 2)));
        Assert.False(badge.ActiveSelf);
        Host.Frame();
        Assert.True(badge.ActiveSelf);

        // One unit is 96 pixels; both corners are rounded down to whole pixels.
        var picture = capture.SpriteOutput!;
        Assert.Equal(new(96, 192), picture.Size);

        using var pixels = SKBitmap.Decode(picture.Texture.ToPng());
        Assert.Equal(new SKColor(255, 0, 0), pixels.GetPixel(48, 96));

        using var container = new Container();
        container.Bind<IScreenshotHolder>().FromInstance(new ScreenshotHolder { Screenshot = picture });
        var shown = Paint(Color.White, 10).Get<Image>()!;
        shown.Object.Add<ScreenshotDisplay>().destinationImage = shown;
        container.Inject(shown.Object);
        Host.Frame();
        Assert.Same(picture, shown.Sprite);

        Canvas.Get<Canvas>()!.Run(capture.CaptureGameScreen(Camera.Main, new(50, 0, 1, 0)));
        Host.Frame();
        Assert.Equal(0, capture.SpriteOutput!.Size.Y);
    }
}
