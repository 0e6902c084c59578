using SkiaSharp;

namespace Zorvane.Playing;

/// <summary>Compares every picture with a complete redraw, and logs an error if they differ noticeably.</summary>
public sealed class ComparingHost(DateTimeOffset? start = null) : OffscreenHost(start: start)
{
    /// <summary>
    /// The tolerated difference in colour levels. A partial redraw may change the edges in scaled images slightly.
    /// </summary>
    const int Rounding = 24;

    /// <summary>
    /// The tolerated colour difference along curves, whose edges may be smoothed differently if they are redrawn in
    /// parts.
    /// </summary>
    const int Smoothing = 48;

    /// <summary>The tolerated number of pixels along curves.</summary>
    const int MaxSmoothedPixels = 32;

    /// <summary>
    /// The number of stale pixels tolerated once all motion has ended: a letter may come to rest a fraction of a pixel
    /// off.
    /// </summary>
    const int MaxLetterPixels = 100;

    /// <summary>
    /// The number of consecutive pictures in which sprites may be blurred, because many cannot become sharp at once.
    /// </summary>
    const int MaxSoftPictures = 8;

    /// <summary>The number of the last picture compared.</summary>
    long compared;

    /// <summary>The number of the last picture that was correct or has been reported.</summary>
    long settled;

    protected override void Draw()
    {
        base.Draw();

        var isAtRest = compared == Drawing.FrameCount;
        if (isAtRest && settled == compared) return;

        compared = Drawing.FrameCount;
        if (FindOldPixels(Rounding) is { } old && (old.MaxDifference > Smoothing || old.Count > MaxSmoothedPixels))
        {
            var mayBeBlurred = !isAtRest && compared - settled <= MaxSoftPictures;
            if (mayBeBlurred) return;

            var isRestingLetter = isAtRest && old.Count <= MaxLetterPixels;
            if (!isRestingLetter) Report(old.Area, old.Count, old.MaxDifference);
        }
        settled = compared;
    }

    void Report(SKRectI area, int count, int maxDifference) =>
        Log.Error($"Picture {compared} has {count} old pixels: {area}, up to {maxDifference} levels away");
}
