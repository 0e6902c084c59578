using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Shows the descendants of its object only where the graphic on the same object is opaque. Disable that graphic to use its shape without
/// drawing it.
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
