namespace Zorvane.Playing;

/// <summary>Compares every picture with a complete redraw, and logs an error if they differ noticeably.</summary>
public sealed class ComparingHost(DateTimeOffset? start = null) : OffscreenHost(start: start)
{
    /// <summary>
    /// The tolerated difference in colour levels. A partial redraw may change the edges in scaled images slightly.
    /// </summary>
    const int Rounding = 24;

    /// <summary>
    /// The tolerated colour difference and number of pixels along curves, whose edges may be smoothed differently if
    /// they are redrawn in parts.
    /// </summary>
    const int Smoothing = 48;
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

    /// <summary>
    /// The number of the last picture compared, and of the last one that was correct or has been reported.
    /// </summary>
    long compared, settled;

    protected override void Draw()
    {
        base.Draw();
        var isAtRest = compared == Drawing.FrameCount;
        if (isAtRest && settled == compared) return;
        compared = Drawing.FrameCount;
        if (FindOldPixels(Rounding) is { } old && (old.MaxDifference > Smoothing || old.Count > MaxSmoothedPixels))
        {
            if (!isAtRest && compared - settled <= MaxSoftPictures) return;
            if (!isAtRest || old.Count > MaxLetterPixels)
            {
                Log.Error($"Picture {compared} has {old.Count} old pixels: {old.Area}, up to {old.MaxDifference} levels away");
            }
        }
        settled = compared;
    }
}
