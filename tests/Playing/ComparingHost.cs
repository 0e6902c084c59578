namespace Zorvane.Playing;

/// <summary>Paints every picture, and all of it anew beside it: an error in the log tells where the two differ.</summary>
public sealed class ComparingHost(DateTimeOffset? start = null) : OffscreenHost(start: start)
{
    /// <summary>
    /// Scaled pictures are smoothed in steps of a sixteenth of a pixel from the edge of what is drawn, and where two colours meet a step
    /// more or less shows.
    /// </summary>
    const int Rounding = 24;

    /// <summary>A curve whose end is drawn again alone is smoothed by another way than the whole: a narrow edge differs by so much.</summary>
    const int Smoothing = 40, Narrow = 8;

    long compared;

    protected override void Draw()
    {
        base.Draw();
        if (compared == Drawing.Pictures) return;
        compared = Drawing.Pictures;
        if (FindOldPixels() is { } old && old.Most > (Math.Min(old.Area.Width, old.Area.Height) <= Narrow ? Smoothing : Rounding))
            Log.Error($"Picture {compared} has old pixels: {old.Area}, up to {old.Most} levels away");
    }
}
