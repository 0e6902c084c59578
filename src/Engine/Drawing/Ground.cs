using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Keeps what the lowest graphics look like while only those above them change, as when a popup opens over a page: without a graphics card
/// pixels are copied much faster than drawn.
/// </summary>
sealed class Ground
{
    /// <summary>The pixels are given back when nothing was kept for so many seconds: fresh memory is dear while something moves.</summary>
    const double Patience = 20;
    /// <summary>In lines, for one thread.</summary>
    const int Part = 128;

    static readonly SKPaint copy = new() { BlendMode = SKBlendMode.Src };

    readonly SharedWork work = new();
    SKBitmap? pixels;
    SKImage? picture;
    double droppedAt;

    /// <summary>So many graphics are in it.</summary>
    public int Count { get; private set; }

    public static bool CanCopy(SKCanvas target) => target is { Context: null, Surface: not null };

    /// <summary>Keeps all that was drawn so far of a whole picture.</summary>
    public void Keep(SKCanvas target, int count)
    {
        Drop();
        using var drawn = target.Surface!.PeekPixels();
        if (pixels?.Info != drawn.Info)
        {
            pixels?.Dispose();
            pixels = CreateUntouched(drawn.Info);
        }
        var (from, to, height) = (drawn, pixels, drawn.Height);
        work.Do((height + Part - 1) / Part, i => CopyLines(from, to, i * Part, Math.Min(height, (i + 1) * Part)));
        using var kept = pixels.PeekPixels();
        (picture, Count) = (SKImage.FromPixels(kept), count);
    }

    public void Draw(SKCanvas target) => target.DrawImage(picture, 0, 0, SKSamplingOptions.Default, copy);

    public void Drop()
    {
        if (picture is null) return;
        picture.Dispose();
        (picture, Count, droppedAt) = (null, 0, Time.RealExact);
    }

    /// <summary>Call it in each frame.</summary>
    public void GiveBack()
    {
        if (pixels is null || Count > 0 || Time.RealExact - droppedAt < Patience) return;
        pixels.Dispose();
        pixels = null;
    }

    /// <summary>Whoever touches fresh memory first waits for it: here that is left to those who copy.</summary>
    static SKBitmap CreateUntouched(SKImageInfo info)
    {
        var (made, memory) = (new SKBitmap(), PixelMemory.Take(info.BytesSize));
        made.InstallPixels(info, memory.Data, info.RowBytes, (_, _) => memory.Dispose());
        return made;
    }

    static unsafe void CopyLines(SKPixmap from, SKBitmap to, int first, int end)
    {
        for (var y = first; y < end; y++)
            new ReadOnlySpan<byte>((void*)(from.GetPixels() + y * from.RowBytes), to.RowBytes)
                .CopyTo(new((void*)(to.GetPixels() + y * to.RowBytes), to.RowBytes));
    }
}
