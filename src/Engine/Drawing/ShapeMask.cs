using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Masks the descendants of its object with the alpha of the graphic on the same object. Disable that graphic to use
/// its shape without drawing it.
/// </summary>
public sealed class ShapeMask : Mask
{
    static readonly SKPaint cutPaint = new() { BlendMode = SKBlendMode.DstIn };

    private protected override bool HasLayer => true;

    internal override void Push(SKCanvas canvas, Painter painter)
    {
        ClipToRectangle(canvas, painter);
        canvas.SaveLayer();
    }

    internal override void Pop(SKCanvas canvas, Painter painter)
    {
        canvas.SaveLayer(cutPaint);
        if (Get<Graphic>() is { } shape) painter.PaintShape(shape);
        canvas.Restore();
        canvas.Restore();
        canvas.Restore();
    }
}
