using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>A single-coloured stripe along the whole width of a texture, centred vertically.</summary>
/// <param name="Height">The height of the stripe, as a fraction of the texture's height.</param>
readonly record struct Stripe(float Height, Color Color)
{
    /// <summary>The maximum number of stripes. Textures with more are treated as ordinary images.</summary>
    const int MaxStripes = 6;

    /// <summary>
    /// Returns the stripes that make up an image, each drawn on top of the previous one. Returns none if the image
    /// cannot be drawn like this.
    /// </summary>
    public static Stripe[] Find(SKImage image)
    {
        using var pixels = image.PeekPixels();
        if (pixels is not { BytesPerPixel: sizeof(uint) }) return [];

        List<Stripe> found = [];
        var height = image.Height;
        var clearRows = 0f;   // antialiased rows count in part
        for (var y = 0; y < (height + 1) / 2; y++)
        {
            if (ColorOf(y) is not { } color || ColorOf(height - 1 - y) is not { } opposite) return [];

            if (color.A < 1)
            {
                // Only the outer rows may be transparent or antialiased. Their alpha may be rounded differently on the
                // opposite side.
                if (found.Count > 0 || MathF.Abs(color.A - opposite.A) > 0.01f) return [];

                clearRows += 1 - color.A;
                continue;
            }

            if (color != opposite) return [];
            if (found.Count > 0 && found[^1].Color == color) continue;
            if (found.Count == MaxStripes) return [];

            var rowsAbove = found.Count == 0 ? clearRows : y;
            found.Add(new(1 - 2 * rowsAbove / height, color));
        }
        return [.. found];

        Color? ColorOf(int y)
        {
            var bytes = pixels.GetPixelSpan().Slice(y * pixels.RowBytes, image.Width * sizeof(uint));
            var row = MemoryMarshal.Cast<byte, uint>(bytes);
            if (row.ContainsAnyExcept(row[0])) return null;

            var color = pixels.GetPixelColor(0, y);
            return new(color.Red / 255f, color.Green / 255f, color.Blue / 255f, color.Alpha / 255f);
        }
    }
}
