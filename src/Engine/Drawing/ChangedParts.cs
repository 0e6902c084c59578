using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Collects the areas that need redrawing and merges them into a few non-overlapping rectangles.</summary>
sealed class ChangedParts
{
    const int MaxParts = 6;
    /// <summary>
    /// Two rectangles are merged if they overlap, or if merging them adds at most this many unchanged pixels. Redrawing
    /// these pixels is cheaper than drawing the rectangles separately.
    /// </summary>
    const long MaxWastedPixels = 4096;

    readonly List<SKRectI> parts = [];

    public bool IsEmpty => parts.Count == 0;
    public ReadOnlySpan<SKRectI> All => CollectionsMarshal.AsSpan(parts);

    public void Clear() => parts.Clear();

    public void Add(SKRectI part)
    {
        if (part.Width <= 0 || part.Height <= 0) return;

        for (var i = 0; i < parts.Count; i++)
        {
            var other = parts[i];
            if (other.Contains(part)) return;

            var isSeparate = Waste(other, part) > MaxWastedPixels && !other.IntersectsWith(part);
            if (isSeparate) continue;

            part = RemoveAndMerge(i, part);
            i = -1;   // the merged rectangle may reach others that were already checked
        }

        parts.Add(part);
        if (parts.Count > MaxParts) JoinNearest();
    }

    /// <summary>Merges the two rectangles whose merging adds the fewest unchanged pixels.</summary>
    void JoinNearest()
    {
        var first = 0;
        var second = 1;
        var leastWaste = long.MaxValue;
        for (var a = 0; a < parts.Count; a++)
        {
            for (var b = a + 1; b < parts.Count; b++)
            {
                var waste = Waste(parts[a], parts[b]);
                if (waste >= leastWaste) continue;

                first = a;
                second = b;
                leastWaste = waste;
            }
        }

        var joined = RemoveAndMerge(second, parts[first]);
        parts.RemoveAt(first);
        Add(joined);
    }

    SKRectI RemoveAndMerge(int index, SKRectI part)
    {
        part.Union(parts[index]);
        parts.RemoveAt(index);
        return part;
    }

    /// <summary>
    /// Returns how many more pixels the bounding box of two rectangles has than both of them together.
    /// </summary>
    static long Waste(SKRectI a, SKRectI b) => Pixels(SKRectI.Union(a, b)) - Pixels(a) - Pixels(b);

    static long Pixels(SKRectI part) => (long)part.Width * part.Height;
}
