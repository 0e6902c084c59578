/*
 * Draws a square tile body from two overlapping rounded rectangles, then lays two translucent
 * white highlights on the upper one.
 */
using SkiaSharp;

namespace Zorvane.Scripts;

/// <summary>The glazed body of a tile: a face above a lip, with a highlight at the upper edge.</summary>
readonly record struct Slab(uint Top, uint Bottom, uint Lip, byte Shine = 90)
{
    public const float Side = 100;
    public const float Corner = 18;
    public const float Depth = 9;

    public static readonly Slab Green = new(0x48C4AA, 0x249080, 0x15635A);
    public static readonly Slab Gold = new(0xFFD872, 0xF2A933, 0xB47012, 130);
    public static readonly Slab Greyed = new(0xB1A993, 0xA29A84, 0x7A725D, 90);

    public void Draw(SKCanvas canvas, float side = Side, float corner = Corner, float depth = Depth)
    {
        // Face and lip are both side - depth high, 91 by default. The lip sits depth lower and is
        // drawn first, so the face hides all but its lower edge.
        var face = new SKRect(0, 0, side, side - depth);
        canvas.RoundRect(face with { Top = depth, Bottom = side }, corner, Look.Opaque(Lip));
        canvas.RoundRect(face, corner, Look.Opaque(Top), Look.Opaque(Bottom));

        var light = SKColors.White;
        canvas.Rim(face, corner, 2.6f, light.WithAlpha((byte)(Shine * 0.8f)), inset: 4.5f);
        // Shine must not exceed 196, or this product no longer fits a byte; 130 gives 169.
        canvas.RoundRect(SKRect.Create(15, 9.5f, 34, 7), 3.5f, light.WithAlpha((byte)(Shine * 1.3f)));
    }
}
