/*
 * Fades scrolled content out at the edges behind which more of it is hidden. OnLateFrame derives
 * both fade heights from the scroll position, and these decide whether Push opens a layer. Pop
 * then multiplies that layer's alpha by a gradient at each fading edge before merging it.
 */
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Clips the content of a scroll view. If the content continues above or below, it fades out towards that edge.
/// </summary>
public sealed class ScrollMask : Mask
{
    static readonly SKPaint cutPaint = new()
    {
        BlendMode = SKBlendMode.DstIn,
        Shader = SKShader.CreateLinearGradient(
            new(0, 0),
            new(0, 1),
            [SKColors.Transparent, SKColors.Black],
            SKShaderTileMode.Clamp),
    };

    public ScrollView Scroll = null!;
    /// <summary>The maximum height of the fade at the upper and lower edge.</summary>
    public float Fading = 60;

    float above;
    float below;

    private protected override bool HasLayer => above > 0 || below > 0;

    protected internal override void OnLateFrame()
    {
        var hiddenHeight = Math.Max(0, Scroll.Content!.Size.Y - Scroll.Viewport!.Size.Y);
        var position = Maths.Clamp(Scroll.VerticalPosition, 0, 1);
        // Position 1 is the top. With 200 units hidden and position 0.9, 20 are above and 180
        // below, so the fades are 20 and 60.
        var newAbove = Math.Min(Fading, MathF.Round((1 - position) * hiddenHeight));
        var newBelow = Math.Min(Fading, MathF.Round(position * hiddenHeight));

        NeedsRedraw |= Replace(ref above, newAbove);
        NeedsRedraw |= Replace(ref below, newBelow);
    }

    internal override void Push(SKCanvas canvas, Painter painter)
    {
        ClipToRectangle(canvas, painter);
        if (HasLayer) canvas.SaveLayer();
    }

    internal override void Pop(SKCanvas canvas, Painter painter)
    {
        // The fade heights must not change between Push and Pop, or the restores would not match
        // the saves.
        if (HasLayer)
        {
            if (above > 0) Cut(painter, from: 0, height: above);
            if (below > 0) Cut(painter, from: Place.Height, height: -below);
            canvas.Restore();
        }
        canvas.Restore();
    }

    void Cut(Painter painter, float from, float height)
    {
        var canvas = painter.AtRectangle(Place);
        canvas.Translate(0, from);
        // A negative height flips the gradient, so it is transparent at the lower edge and opaque
        // further up.
        canvas.Scale(1, height);
        canvas.DrawRect(-1, 0, Place.Width + 2, 1, cutPaint);
    }
}
