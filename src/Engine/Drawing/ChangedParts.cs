using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Collects pixels that have to be drawn again, in a few upright parts that do not overlap.</summary>
sealed class ChangedParts
{
    const int Most = 6;
    /// <summary>Each part is drawn for itself. Up to so many pixels that did not change are cheaper than another part.</summary>
    const long CheapPixels = 4096;

    readonly List<SKRectI> parts = [];

    public bool IsEmpty => parts.Count == 0;
    public ReadOnlySpan<SKRectI> All => CollectionsMarshal.AsSpan(parts);

    public void Clear() => parts.Clear();

    public void Add(SKRectI part)
    {
        if (part.Width <= 0 || part.Height <= 0) return;
        for (var i = 0; i < parts.Count; i++)
        {
            if (parts[i].Contains(part)) return;
            if (Waste(parts[i], part) > CheapPixels && !parts[i].IntersectsWith(part)) continue;
            part = Take(i, part);
            i = -1;   // it is larger now, and may meet those that it passed
        }
        parts.Add(part);
        if (parts.Count > Most) JoinNearest();
    }

    void JoinNearest()
    {
        var (first, second, least) = (0, 1, long.MaxValue);
        for (var a = 0; a < parts.Count; a++)
            for (var b = a + 1; b < parts.Count; b++)
                if (Waste(parts[a], parts[b]) is var waste && waste < least) (first, second, least) = (a, b, waste);
        var joined = Take(second, parts[first]);
        parts.RemoveAt(first);
        Add(joined);
    }

    SKRectI Take(int index, SKRectI part)
    {
        part.Union(parts[index]);
        parts.RemoveAt(index);
        return part;
    }

    /// <summary>The pixels that only the union of two parts has.</summary>
    static long Waste(SKRectI a, SKRectI b) => Pixels(SKRectI.Union(a, b)) - Pixels(a) - Pixels(b);

    static long Pixels(SKRectI part) => (long)part.Width * part.Height;
}
