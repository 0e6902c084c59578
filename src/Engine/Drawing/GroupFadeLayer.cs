using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Makes the canvas groups that apply to this object fade all its descendants as a single image, so that overlapping
/// graphics do not show through each other. Nested canvases that override their sorting fade separately.
/// </summary>
public sealed class GroupFadeLayer : Mask
{
    static readonly SKPaint fadePaint = new();

    /// <summary>
    /// The alpha that the layer applies to its content. Not updated while the content is completely faded out.
    /// </summary>
    internal float Alpha = 1;

    internal override bool ClipsContent => false;

    private protected override bool HasLayer => Alpha < 1;

    internal override void Push(SKCanvas canvas, Painter painter)
    {
        if (HasLayer) OpenLayer(canvas, Alpha);
        else canvas.Save();
    }

    internal override void Pop(SKCanvas canvas, Painter painter) => canvas.Restore();

    /// <summary>Opens a layer. Everything drawn until the canvas is restored fades as a single image.</summary>
    internal static void OpenLayer(SKCanvas canvas, float alpha)
    {
        fadePaint.Color = SKColors.White.WithAlpha((byte)MathF.Round(255 * alpha));
        canvas.SaveLayer(fadePaint);
    }

    /// <summary>
    /// Returns the combined alpha of all fade layers from the given mask outwards. Content that is drawn outside these
    /// layers must be multiplied by this alpha to fade with them.
    /// </summary>
    internal static float GetCombinedAlpha(Mask? mask)
    {
        var alpha = 1f;
        for (; mask is not null; mask = mask.OuterMask)
        {
            if (mask is GroupFadeLayer whole) alpha *= whole.Alpha;
        }
        return alpha;
    }
}
