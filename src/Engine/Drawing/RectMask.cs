using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Clips the descendants of its object to its rectangle.</summary>
public sealed class RectMask : Mask
{
    internal override void Push(SKCanvas canvas, Painter painter) => ClipToRectangle(canvas, painter);

    internal override void Pop(SKCanvas canvas, Painter painter) => canvas.Restore();
}
