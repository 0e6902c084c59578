using SkiaSharp;

namespace Zorvane.Scripts;

/// <summary>The golden fill of a progress bar, rounded at both ends and clipped to the bar.</summary>
public sealed class BarFill : Graphic
{
    static readonly SKColor top = Look.Opaque(0xFFD872);
    static readonly SKColor bottom = Look.Opaque(0xF2A933);

    readonly SKRoundRect barShape = new();
    SKShader? shader;
    float shadedHeight;

    protected override SKRect? DrawingBounds => new(0, 0, Rectangle.Size.X, Rectangle.Size.Y);

    protected override void Draw(SKCanvas canvas, in DrawState state)
    {
        var size = Rectangle.Size;
        if (size.X <= 0 || size.Y <= 0) return;

        canvas.Save();
        // Clip only if necessary: the fill can only extend beyond the bar if it is narrower than it is high.
        if (size.X < size.Y) ClipToBar(canvas);

        if (shader is null || shadedHeight != size.Y) UpdateShader(size.Y);
        state.Paint.Color = SKColors.White.WithAlpha((byte)(255 * state.Alpha * Color.A));
        state.Paint.Shader = shader;

        var width = Math.Max(size.X, size.Y);
        var corner = size.Y / 2;
        canvas.DrawRoundRect(size.X - width, 0, width, size.Y, corner, corner, state.Paint);
        state.Paint.Shader = null;
        canvas.Restore();
    }

    protected override void OnDestroyed()
    {
        barShape.Dispose();
        shader?.Dispose();
    }

    void ClipToBar(SKCanvas canvas)
    {
        var bar = Rectangle.Parent!.Size;
        barShape.SetRect(new(0, 0, bar.X, bar.Y), bar.Y / 2, bar.Y / 2);
        canvas.ClipRoundRect(barShape, antialias: true);
    }

    void UpdateShader(float height)
    {
        shader?.Dispose();
        shader = SKShader.CreateLinearGradient(new(0, 0), new(0, height), [top, bottom], SKShaderTileMode.Clamp);
        shadedHeight = height;
    }
}
