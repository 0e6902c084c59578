namespace Zorvane.Engine;

/// <summary>
/// Lists the graphics of all enabled canvases in drawing order, from bottom to top. Only rebuilt after the hierarchy or
/// a canvas has changed.
/// </summary>
static class CanvasOrder
{
    static readonly List<Graphic> graphics = [];
    static readonly List<(int Order, int Place, Graphic Graphic)> sorted = [];
    static int sortingVersion;
    static int builtVersion = -1;
    static bool hasSeveralOrders;

    static CanvasOrder() => Statics.OnReset(static () =>
    {
        graphics.Clear();
        sorted.Clear();
        builtVersion = -1;
    });

    /// <summary>Changes whenever <see cref="Current"/> may have changed.</summary>
    public static int Version => Scene.HierarchyVersion + sortingVersion;

    public static IReadOnlyList<Graphic> Current
    {
        get
        {
            if (builtVersion == Version) return graphics;
            builtVersion = Version;
            Build();
            return graphics;
        }
    }

    public static void Invalidate() => sortingVersion++;

    static void Build()
    {
        graphics.Clear();
        sorted.Clear();
        hasSeveralOrders = false;
        Collect(Scene.Root, null);
        if (hasSeveralOrders)
        {
            sorted.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Place.CompareTo(b.Place));
        }
        foreach (var entry in sorted) graphics.Add(entry.Graphic);
    }

    static void Collect(SceneObject o, int? order)
    {
        if (o.Get<Canvas>() is { } canvas)
        {
            if (!canvas.Enabled) return;
            if (order is null || canvas.OverrideSorting) order = canvas.SortingOrder;
        }
        if (order is { } known)
        {
            foreach (var c in o.ComponentSpan)
            {
                if (c is Graphic graphic && !c.IsDestroyed)
                {
                    hasSeveralOrders |= sorted.Count > 0 && sorted[^1].Order != known;
                    sorted.Add((known, sorted.Count, graphic));
                }
            }
        }
        foreach (var child in o.ChildSpan)
        {
            if (child.ActiveInHierarchy) Collect(child, order);
        }
    }
}
