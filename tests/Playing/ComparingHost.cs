namespace Zorvane.Playing;

/// <summary>Paints every picture, and all of it anew beside it: an error in the log tells where the two differ.</summary>
public sealed class ComparingHost(DateTimeOffset? start = null) : OffscreenHost(start: start)
{
    /// <summary>
    /// Scaled pictures are smoothed in steps of a sixteenth of a pixel from the edge of what is drawn, and where two colours meet a step
    /// more or less shows.
    /// </summary>
    const int Rounding = 24;

    /// <summary>A curve that is drawn in parts is smoothed by another way where they meet, in a few pixels and by so much.</summary>
    const int Smoothing = 48, Few = 32;

    /// <summary>In pixels. A letter may come to rest a fraction of one beside its place.</summary>
    const int Letter = 100;

    /// <summary>When many sprites come to rest at once, some get their sharp pixels only in the next pictures.</summary>
    const int SoftPictures = 8;

    /// <summary>The last picture that was looked at, and the last one that was right or told of.</summary>
    long compared, settled;

    protected override void Draw()
    {
        base.Draw();
        var isAtRest = compared == Drawing.Pictures;
        if (isAtRest && settled == compared) return;
        compared = Drawing.Pictures;
        if (FindOldPixels(Rounding) is { } old && (old.Most > Smoothing || old.Count > Few))
        {
            if (!isAtRest && compared - settled <= SoftPictures) return;
            if (!isAtRest || old.Count > Letter)
                Log.Error($"Picture {compared} has {old.Count} old pixels: {old.Area}, up to {old.Most} levels away");
        }
        settled = compared;
    }
}
