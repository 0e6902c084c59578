using System.Collections;
using System.Numerics;

namespace Zorvane.Scripts.Helpers;

/// <summary>Captures parts of the screen as sprites.</summary>
public interface ICaptureRegionToSprite
{
    /// <summary>The most recently captured image.</summary>
    Sprite? SpriteOutput { get; }

    /// <summary>
    /// Captures an area of the world at the end of the frame and stores the image in <see cref="SpriteOutput"/>.
    /// </summary>
    IEnumerator CaptureGameScreen(Camera? cam, Area worldRect);

    /// <summary>Raised before the capture, so that listeners can hide what must not be in the image.</summary>
    event Action? PrepareForScreenshot;

    /// <summary>
    /// Raised after the capture, so that listeners can show hidden objects again. <see cref="SpriteOutput"/> is updated
    /// afterwards.
    /// </summary>
    event Action? ScreenshotCaptured;
}

/// <summary>Captures a region by drawing that part of the current scene again, into a texture.</summary>
public sealed class CaptureRegionToSprite : ICaptureRegionToSprite
{
    public event Action? PrepareForScreenshot;
    public event Action? ScreenshotCaptured;

    public Sprite? SpriteOutput { get; private set; }

    public IEnumerator CaptureGameScreen(Camera? cam, Area worldRect)
    {
        if (!cam.Alive())
        {
            Log.Error("Make sure there is a valid camera object");
            yield break;
        }

        PrepareForScreenshot.SafeInvoke();
        yield return Wait.EndOfFrame;

        var (left, bottom) = ToPixel(worldRect.X, worldRect.Y);
        var (right, top) = ToPixel(worldRect.X + worldRect.Width, worldRect.Y + worldRect.Height);
        var picture = Drawing.Capture(left, bottom, width: right - left, height: top - bottom);

        ScreenshotCaptured.SafeInvoke();
        SpriteOutput = new(picture, pivot: Vector2.Zero);
    }

    static (int X, int Y) ToPixel(float x, float y)
    {
        var pixel = Screen.ToPixel(new(x, y, 0));
        return ((int)MathF.Floor(pixel.X), (int)MathF.Floor(pixel.Y));
    }
}
