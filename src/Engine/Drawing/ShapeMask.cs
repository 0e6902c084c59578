using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Shows everything below its object only where the graphic on the same object is opaque. A disabled graphic defines the shape without
/// being visible itself.
/// </summary>
public sealed class ShapeMask : Mask
{
    static readonly SKPaint cut = new() { BlendMode = SKBlendMode.DstIn };

    private protected override bool HasLayer => true;

    internal override void Push(SKCanvas canvas, Painter painter)
    {
        ClipToRectangle(canvas, painter);
        canvas.SaveLayer();
    }

    internal override void Pop(SKCanvas canvas, Painter painter)
    {
        canvas.SaveLayer(cut);
        if (Get<Graphic>() is { } shape) painter.PaintShape(shape);
        canvas.Restore();
        canvas.Restore();
        canvas.Restore();
    }
}
