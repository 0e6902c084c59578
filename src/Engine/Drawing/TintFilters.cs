using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Creates and caches the colour filters that tint images.</summary>
static class TintFilters
{
    const int MaxCached = 1024;

    static readonly Dictionary<(SKColor Color, SKColorFilter? NextFilter), SKColorFilter> cache = [];

    /// <summary>
    /// Returns a filter that multiplies by a colour, ignoring its alpha, and then applies another filter. Null if
    /// neither is needed.
    /// </summary>
    public static SKColorFilter? Get(SKColor color, SKColorFilter? nextFilter)
    {
        color = color.WithAlpha(255);
        if (color == SKColors.White) return nextFilter;

        var key = (color, nextFilter);
        if (cache.TryGetValue(key, out var cached)) return cached;

        if (cache.Count >= MaxCached) cache.Clear();   // without disposing them, because some may be in use
        var filter = SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate);
        if (nextFilter is not null) filter = SKColorFilter.CreateCompose(outer: nextFilter, inner: filter);
        cache.Add(key, filter);
        return filter;
    }
}
