namespace Zorvane.Engine;

/// <summary>
/// Lists all graphics below canvases from bottom to top. The list is rebuilt only after the hierarchy or the sorting has changed.
/// </summary>
static class CanvasOrder
{
    static readonly List<Graphic> graphics = [];
    static readonly List<(int Order, int Place, Graphic Graphic)> sorted = [];
    static int sortings, builtFor = -1;
    static bool mixed;

    static CanvasOrder() => Statics.OnReset(static () =>
    {
        graphics.Clear();
        sorted.Clear();
        builtFor = -1;
    });

    /// <summary>Changes with every change of the hierarchy or the sorting.</summary>
    public static int Version => Scene.HierarchyVersion + sortings;

    public static IReadOnlyList<Graphic> Current
    {
        get
        {
            if (builtFor == Version) return graphics;
            builtFor = Version;
            Build();
            return graphics;
        }
    }

    public static void Invalidate() => sortings++;

    static void Build()
    {
        graphics.Clear();
        sorted.Clear();
        mixed = false;
        Collect(Scene.Root, null);
        if (mixed)
            sorted.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Place.CompareTo(b.Place));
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
            foreach (var c in o.ComponentSpan)
                if (c is Graphic graphic && !c.IsDestroyed)
                {
                    mixed |= sorted.Count > 0 && sorted[^1].Order != known;
                    sorted.Add((known, sorted.Count, graphic));
                }
        foreach (var child in o.ChildSpan)
            if (child.ActiveInHierarchy) Collect(child, order);
    }
}
