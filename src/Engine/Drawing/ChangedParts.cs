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
            if (parts[i].Contains(part)) return;
            if (Waste(parts[i], part) > MaxWastedPixels && !parts[i].IntersectsWith(part)) continue;
            part = RemoveAndMerge(i, part);
            i = -1;   // the merged rectangle may reach others that were already checked
        }
        parts.Add(part);
        if (parts.Count > MaxParts) JoinNearest();
    }

    void JoinNearest()
    {
        var first = 0;
        var second = 1;
        var least = long.MaxValue;
        for (var a = 0; a < parts.Count; a++)
        {
            for (var b = a + 1; b < parts.Count; b++)
            {
                if (Waste(parts[a], parts[b]) is var waste && waste < least)
                {
                    first = a;
                    second = b;
                    least = waste;
                }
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
