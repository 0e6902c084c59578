using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Lets the groups fade everything below its object as one picture: nothing shines through what lies in front of it. What a canvas sorts
/// among all canvases fades by itself.
/// </summary>
public sealed class FadesAsOne : Mask
{
    static readonly SKPaint faded = new();

    /// <summary>What the groups come to here.</summary>
    internal float Alpha = 1;

    internal override bool CutsOff => false;

    private protected override bool HasLayer => Alpha < 1;

    internal override void Push(SKCanvas canvas, Painter painter)
    {
        if (HasLayer) OpenLayer(canvas, Alpha);
        else canvas.Save();
    }

    internal override void Pop(SKCanvas canvas, Painter painter) => canvas.Restore();

    /// <summary>What is drawn until the canvas is restored fades as one picture.</summary>
    internal static void OpenLayer(SKCanvas canvas, float alpha)
    {
        faded.Color = SKColors.White.WithAlpha((byte)MathF.Round(255 * alpha));
        canvas.SaveLayer(faded);
    }

    /// <summary>What all these come to around something that leaves its masks.</summary>
    internal static float AlphaAround(Mask? mask)
    {
        var alpha = 1f;
        for (; mask is not null; mask = mask.Above)
            if (mask is FadesAsOne whole) alpha *= whole.Alpha;
        return alpha;
    }
}
