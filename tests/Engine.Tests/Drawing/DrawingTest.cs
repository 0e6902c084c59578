using SkiaSharp;

namespace Zorvane.Engine.Tests;

/// <summary>Base class for tests that check drawn pixels. Initially, one canvas unit is one pixel.</summary>
public abstract class DrawingTest : HostTest
{
    protected static readonly Color Red = new(1, 0, 0);
    protected static readonly Color Green = new(0, 1, 0);
    protected static readonly Color Blue = new(0, 0, 1);

    protected readonly SceneObject Canvas;

    protected DrawingTest()
    {
        Canvas = AddCanvas();
        Canvas.Get<CanvasScaler>()!.ReferenceSize = new(540, 960);
    }

    /// <summary>Creates an object with the component. Coordinates are relative to the centre of its parent.</summary>
    protected T Place<T>(float x, float y, float width, float height, SceneObject? parent = null)
        where T : Component, new()
    {
        var o = new SceneObject(typeof(T).Name, parent ?? Canvas);
        o.Rectangle.AnchoredPosition = new(x, y);
        o.Rectangle.SizeDelta = new(width, height);
        return o.Add<T>();
    }

    protected Image Box(float x, float y, float width, float height, Color color, SceneObject? parent = null)
    {
        var image = Place<Image>(x, y, width, height, parent);
        image.Color = color;
        return image;
    }

    /// <summary>Creates a texture that is two pixels wide, and whose rows have the given colours.</summary>
    protected static Texture TextureOfRows(params IEnumerable<SKColor> rows)
    {
        SKColor[] pixels = [.. rows.SelectMany(static color => Enumerable.Repeat(color, 2))];
        using var bitmap = new SKBitmap(2, pixels.Length / 2) { Pixels = pixels };
        return new(SKImage.FromBitmap(bitmap));
    }

    /// <summary>Runs a frame and returns whether it drew anything.</summary>
    protected bool FrameDraws()
    {
        var before = Drawing.FrameCount;
        Host.Frame();
        return Drawing.FrameCount > before;
    }

    /// <summary>Runs enough frames for moved graphics to count as at rest.</summary>
    protected void Settle() => Host.Frames(3);

    /// <summary>Returns the drawn colour at a point relative to the centre of the canvas.</summary>
    protected static SKColor ColorAt(float x, float y)
    {
        using var pixels = Drawing.Capture().Image!.PeekPixels();
        return pixels.GetPixelColor((int)(270 + x), (int)(480 - y));
    }

    /// <summary>Returns the drawn colours of the row of pixels through the centre, from left to right.</summary>
    protected static SKColor[] ColorsOfMiddleRow()
    {
        using var pixels = Drawing.Capture().Image!.PeekPixels();
        return [.. Enumerable.Range(0, pixels.Width).Select(x => pixels.GetPixelColor(x, 480))];
    }

    protected static void AssertSeen(Color expected, float x, float y, int tolerance = 2)
    {
        var color = expected.ToSkia();
        var drawn = ColorAt(x, y);
        var isClose = Math.Abs(color.Red - drawn.Red) <= tolerance
            && Math.Abs(color.Green - drawn.Green) <= tolerance
            && Math.Abs(color.Blue - drawn.Blue) <= tolerance;
        Assert.True(isClose, $"At ({x}, {y}): expected {color}, drawn {drawn}");
    }
}
