using System.Collections;
using System.Numerics;

namespace Zorvane.Scripts.Helpers;

/// <summary>Takes pictures of what the player sees.</summary>
public interface ICaptureRegionToSprite
{
    /// <summary>The last picture.</summary>
    Sprite? SpriteOutput { get; }

    /// <summary>Takes a picture of a part of the world at the end of the frame.</summary>
    IEnumerator CaptureGameScreen(Camera? cam, Area worldRect);

    /// <summary>The time to hide what must not be in the picture.</summary>
    event Action? PrepareForScreenshot;

    /// <summary>The time to show it again.</summary>
    event Action? ScreenshotCaptured;
}

/// <summary>Draws that part of the screen once more.</summary>
public sealed class CaptureRegionToSprite : ICaptureRegionToSprite
{
    public event Action? PrepareForScreenshot, ScreenshotCaptured;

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
        var (left, bottom) = ToPixel(cam, worldRect.X, worldRect.Y);
        var (right, top) = ToPixel(cam, worldRect.X + worldRect.Width, worldRect.Y + worldRect.Height);
        var picture = Drawing.Capture(left, bottom, right - left, top - bottom);
        ScreenshotCaptured.SafeInvoke();
        SpriteOutput = new(picture, pivot: Vector2.Zero);
    }

    static (int X, int Y) ToPixel(Camera cam, float x, float y)
    {
        var pixel = cam.ToScreen(new(x, y, 0));
        return ((int)MathF.Floor(pixel.X), (int)MathF.Floor(pixel.Y));
    }
}
