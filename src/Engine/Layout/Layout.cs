namespace Zorvane.Engine;

/// <summary>Runs the layout pass. In every frame, it updates the parts of the scene that have changed.</summary>
public static class Layout
{
    /// <summary>
    /// The maximum number of rounds in <see cref="ArrangeAll"/>, which would otherwise never end if layout rules
    /// contradict each other.
    /// </summary>
    const int MaxRounds = 8;

    static readonly List<LayoutController> controllers = [];
    static readonly List<Rectangle> listeners = [];
    static int childrenVersion;
    static int listedVersion = -1;
    static long settledVersion = -1;
    static bool isDirty;

    static Layout() => Statics.OnReset(static () =>
    {
        controllers.Clear();
        listeners.Clear();
        listedVersion = -1;
        settledVersion = -1;
        isDirty = false;
    });

    /// <summary>
    /// Lays out everything that has changed in the scene, then notifies the components whose rectangles have been
    /// resized.
    /// </summary>
    public static void UpdateCanvases()
    {
        if (listedVersion != TreeVersion) ListComponents();
        if (!isDirty && settledVersion == Rectangle.VersionOfAll) return;

        ArrangeAll(controllers);
        isDirty = false;
        settledVersion = Rectangle.VersionOfAll;
        NotifySizeChanges();

        // The notified components may have changed the layout again. Update it now, but report any resulting resizes
        // only the next time.
        if (isDirty || settledVersion != Rectangle.VersionOfAll) ArrangeAll(controllers);
    }

    /// <summary>
    /// Immediately lays out a rectangle and its active descendants, even if the rectangle itself is inactive.
    /// </summary>
    public static void RebuildNow(Rectangle rectangle)
    {
        using var _ = Borrow.List<LayoutController>(out var below);
        Collect(rectangle.Object, below);
        foreach (var controller in below) controller.MarkDirty();
        ArrangeAll(below);
    }

    /// <summary>
    /// Requests a new layout of an object, and of the ancestors that a change of its size may affect.
    /// </summary>
    internal static void Invalidate(SceneObject? changed)
    {
        isDirty = true;
        for (var o = changed; o is not null; o = o.Parent)
        {
            var followsContent = false;
            foreach (var component in o.ComponentSpan)
            {
                if (component is LayoutController controller) controller.MarkDirty();
                // An image's or text's size does not depend on its children.
                followsContent |= component is ILayoutSize and not Graphic;
            }
            if (o != changed && !followsContent) return;
        }
    }

    /// <summary>Changes whenever the children of any layout group may have changed.</summary>
    internal static int TreeVersion => Scene.HierarchyVersion + childrenVersion;

    internal static void ChildrenChanged() => childrenVersion++;

    static void ArrangeAll(List<LayoutController> all)
    {
        for (var round = 0; round < MaxRounds; round++)
        {
            var busy = false;
            for (var i = 0; i < all.Count; i++) busy |= all[i].ArrangeIfNeeded(Axis.Horizontal);
            for (var i = 0; i < all.Count; i++) busy |= all[i].ArrangeIfNeeded(Axis.Vertical);
            if (!busy) return;
        }
    }

    static void ListComponents()
    {
        listedVersion = TreeVersion;
        controllers.Clear();
        listeners.Clear();
        Collect(Scene.Root, controllers, listeners);
        foreach (var controller in controllers) controller.OnTreeChanged();
    }

    static void Collect(SceneObject o, List<LayoutController> into, List<Rectangle>? listening = null)
    {
        var listens = false;
        foreach (var component in o.ComponentSpan)
        {
            if (component is LayoutController controller) into.Add(controller);
            listens |= component.Hooks.RectangleChanged;
        }
        if (listens) listening?.Add(o.Rectangle);

        foreach (var child in o.ChildSpan)
        {
            if (child.ActiveSelf && !child.IsDestroyed) Collect(child, into, listening);
        }
    }

    static void NotifySizeChanges()
    {
        for (var i = 0; i < listeners.Count; i++)
        {
            var rectangle = listeners[i];
            if (!rectangle.DetectResize()) continue;

            var components = rectangle.Object.Components;
            for (var c = 0; c < components.Count; c++)
            {
                var component = components[c];
                if (!component.Hooks.RectangleChanged || !component.IsActiveAndEnabled) continue;

                try { component.OnRectangleChanged(); }
                catch (Exception e) { Log.Exception(e); }
            }
        }
    }
}
