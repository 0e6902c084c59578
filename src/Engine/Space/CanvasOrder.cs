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

        Collect(Scene.Root, order: null);
        if (hasSeveralOrders) sorted.Sort(static (a, b) => (a.Order, a.Place).CompareTo((b.Order, b.Place)));
        foreach (var entry in sorted) graphics.Add(entry.Graphic);
    }

    /// <summary>Collects the graphics of an object and its descendants.</summary>
    /// <param name="order">The sorting order of the canvas that contains the object, or null if there is none.</param>
    static void Collect(SceneObject o, int? order)
    {
        if (o.Get<Canvas>() is { } canvas)
        {
            if (!canvas.Enabled) return;
            if (order is null || canvas.OverrideSorting) order = canvas.SortingOrder;
        }

        if (order is not null) AddGraphics(o, order.Value);
        foreach (var child in o.ChildSpan)
        {
            if (child.ActiveInHierarchy) Collect(child, order);
        }
    }

    static void AddGraphics(SceneObject o, int order)
    {
        foreach (var component in o.ComponentSpan)
        {
            if (component is not Graphic graphic || graphic.IsDestroyed) continue;

            hasSeveralOrders |= sorted.Count > 0 && sorted[^1].Order != order;
            sorted.Add((order, sorted.Count, graphic));
        }
    }
}
