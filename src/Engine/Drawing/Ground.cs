using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Keeps what the lowest graphics look like while only those above them change, as when a popup opens over a page: without a graphics card
/// pixels are copied much faster than drawn.
/// </summary>
sealed class Ground
{
    static readonly SKPaint copy = new() { BlendMode = SKBlendMode.Src };

    SKImage? picture;

    /// <summary>So many graphics are in it.</summary>
    public int Count { get; private set; }

    public static bool CanCopy(SKCanvas target) => target is { Context: null, Surface: not null };

    /// <summary>Keeps all that was drawn so far of a whole picture.</summary>
    public void Keep(SKCanvas target, int count)
    {
        Drop();
        (picture, Count) = (target.Surface!.Snapshot(), count);
    }

    public void Draw(SKCanvas target) => target.DrawImage(picture, 0, 0, SKSamplingOptions.Default, copy);

    public void Drop()
    {
        picture?.Dispose();
        (picture, Count) = (null, 0);
    }
}
