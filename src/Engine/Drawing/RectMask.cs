using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Cuts everything below its object at the edges of its rectangle.</summary>
public sealed class RectMask : Mask
{
    internal override void Push(SKCanvas canvas, Painter painter)
    {
        canvas.Save();
        painter.At(Place.Matrix);
        canvas.ClipRect(new(0, 0, Place.Width, Place.Height), antialias: !Place.IsUpright);
    }

    internal override void Pop(SKCanvas canvas, Painter painter) => canvas.Restore();
}
