using System.Runtime.InteropServices;

namespace Zorvane.Engine;

/// <summary>
/// A node of the scene tree, with a name, a rectangle, components and ordered children. An object that is not connected
/// to the root of the scene is detached and counts as inactive.
/// </summary>
public sealed class SceneObject : EngineObject
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    readonly bool isRoot;

    /// <summary>Whether the object is kept inactive, see <see cref="Hold"/>.</summary>
    bool isHeld;
    bool isActive;

    /// <summary>
    /// Creates an object. Without a parent it is detached, as needed for templates and initial scenes.
    /// </summary>
    public SceneObject(string name, SceneObject? parent = null)
    {
        Name = name;
        Rectangle = new(this);
        if (parent is not null) SetParent(parent);
    }

    SceneObject()
    {
        Name = "Scene";
        Rectangle = new(this) { IsNonVisual = true };
        isRoot = true;
        isActive = true;
    }

    internal static SceneObject NewRoot() => new();

    /// <summary>Creates an object. Without a parent it is placed at the top level of the scene.</summary>
    public static SceneObject Create(string name, SceneObject? parent = null) => new(name, parent ?? Scene.Root);

    public string Tag { get; set; } = "";
    public Rectangle Rectangle { get; }
    public bool ActiveSelf { get; private set; } = true;
    public bool ActiveInHierarchy => isActive && !IsDestroyed;
    internal bool IsKeptAcrossScenes { get; private set; }
    /// <summary>Whether the object is active if its parent is.</summary>
    bool CanBeActive => ActiveSelf && !isHeld && !IsDestroyed;

    public SceneObject? Parent { get; private set; }
    /// <summary>
    /// The children, which are normally drawn in this order. Destroyed children may remain until the end of the frame.
    /// </summary>
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;
    internal ReadOnlySpan<SceneObject> ChildSpan => CollectionsMarshal.AsSpan(children);
    internal ReadOnlySpan<Component> ComponentSpan => CollectionsMarshal.AsSpan(components);

    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is null || SiblingIndex == value) return;

            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            Scene.HierarchyVersion++;
        }
    }

    public void MoveFirst() => SiblingIndex = 0;
    public void MoveLast() => SiblingIndex = int.MaxValue;

    /// <summary>
    /// Moves the object to another parent, or to the top level of the scene if <paramref name="parent"/> is null.
    /// </summary>
    /// <param name="keepWorld">
    /// Whether to keep the position, rotation and size in the world instead of the local values.
    /// </param>
    public void SetParent(SceneObject? parent, bool keepWorld = false)
    {
        parent ??= Scene.Root;
        if (parent == Parent) return;
        if (parent.IsIn(this))
        {
            throw new ArgumentException(
                $"'{parent.Name}' cannot be the parent of '{Name}', which contains it", nameof(parent));
        }

        var placement = keepWorld ? Rectangle.CaptureWorld() : default;
        Parent?.children.Remove(this);
        Parent = parent;
        parent.children.Add(this);
        Scene.HierarchyVersion++;

        if (keepWorld) Rectangle.RestoreWorld(placement);
        RefreshActivity();
    }

    /// <summary>Whether the object is <paramref name="tree"/> or one of its descendants.</summary>
    internal bool IsIn(SceneObject tree)
    {
        for (var o = this; o is not null; o = o.Parent)
        {
            if (o == tree) return true;
        }
        return false;
    }

    /// <summary>
    /// Moves the object to the top level of the scene and keeps it there when another scene is loaded.
    /// </summary>
    public void KeepAcrossScenes()
    {
        SetParent(null, keepWorld: true);
        IsKeptAcrossScenes = true;
    }

    public void SetActive(bool on)
    {
        if (ActiveSelf == on) return;

        ActiveSelf = on;
        RefreshActivity();
    }

    public T Add<T>() where T : Component, new() => Attach(new T());

    public Component Add(Type type) => Attach(ComponentTypes.Create(type));

    /// <summary>Returns the first component of a type or interface on the object itself.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var c in components)
        {
            if (c is T found && !c.IsDestroyed) return found;
        }
        return null;
    }

    /// <summary>
    /// Returns the nearest matching component on the object or its ancestors, including inactive ones.
    /// </summary>
    public T? GetInParents<T>() where T : class
    {
        for (var o = this; o is not null; o = o.Parent)
        {
            if (o.Get<T>() is { } found) return found;
        }
        return null;
    }

    /// <summary>Returns the first matching component on the object or its descendants, depth first.</summary>
    public T? GetInChildren<T>(bool withInactive = false) where T : class
    {
        if (Get<T>() is { } own) return own;

        foreach (var child in children)
        {
            if (!child.IsSearched(withInactive)) continue;
            if (child.GetInChildren<T>(withInactive) is { } found) return found;
        }
        return null;
    }

    public List<T> GetAllInChildren<T>(bool withInactive = false) where T : class
    {
        List<T> all = [];
        CollectInChildren(all, withInactive);
        return all;
    }

    /// <summary>Adds the results of <see cref="GetAllInChildren{T}"/> to an existing list.</summary>
    public void CollectInChildren<T>(List<T> into, bool withInactive = false) where T : class
    {
        foreach (var c in components)
        {
            if (c is T found && !c.IsDestroyed) into.Add(found);
        }
        foreach (var child in children)
        {
            if (child.IsSearched(withInactive)) child.CollectInChildren(into, withInactive);
        }
    }

    /// <summary>Whether a search through the parent's children includes this object.</summary>
    bool IsSearched(bool withInactive) => !IsDestroyed && (withInactive || ActiveSelf);

    /// <summary>Keeps the object inactive while it is being assembled, until <see cref="Release"/>.</summary>
    internal void Hold()
    {
        isHeld = true;
        RefreshActivity();
    }

    internal void Release()
    {
        isHeld = false;
        RefreshActivity();
    }

    internal T Attach<T>(T component, bool withRequired = true) where T : Component
    {
        if (withRequired) AddMissing(component.Hooks.Required);

        component.Object = this;
        components.Add(component);
        Scene.HierarchyVersion++;
        component.Create();
        component.Wake();
        return component;
    }

    void AddMissing(Type[] required)
    {
        foreach (var type in required)
        {
            var isPresent = components.Exists(c => type.IsInstanceOfType(c) && !c.IsDestroyed);
            if (!isPresent) Add(type);
        }
    }

    internal void Remove(Component component)
    {
        components.Remove(component);
        Scene.HierarchyVersion++;
    }

    internal override void MarkDestroyed()
    {
        IsDestroyed = true;
        Scene.HierarchyVersion++;
        foreach (var c in components) c.MarkDestroyed();
        foreach (var child in children) child.MarkDestroyed();
    }

    /// <summary>Runs the last hooks of the object and its descendants, and removes it from its parent.</summary>
    internal override void CompleteDestruction()
    {
        using (Borrow.List<SceneObject>(out var tree))
        {
            CollectTree(tree);
            foreach (var o in tree)
            {
                for (var i = 0; i < o.components.Count; i++) o.components[i].Sleep();
            }
            foreach (var o in tree)
            {
                for (var i = 0; i < o.components.Count; i++) o.components[i].NotifyDestroyed();
            }
            foreach (var o in tree)
            {
                o.IsDestroyed = true;
                o.isActive = false;
                foreach (var c in o.components) c.FinishDestruction();
            }
        }

        Parent?.children.Remove(this);
        Parent = null;
        Scene.HierarchyVersion++;
    }

    void CollectTree(List<SceneObject> into)
    {
        into.Add(this);
        foreach (var child in children) child.CollectTree(into);
    }

    /// <summary>
    /// Activates or deactivates the object and its descendants, if its own state or that of its parent has changed.
    /// </summary>
    void RefreshActivity()
    {
        var isParentActive = isRoot || Parent is { ActiveInHierarchy: true };
        var on = isParentActive && CanBeActive;
        if (on == isActive) return;

        Scene.HierarchyVersion++;
        using var _ = Borrow.List<Component>(out var switched);
        Switch(on, switched);
        SortByFrameOrder(switched);

        if (on)
        {
            foreach (var c in switched) c.Create();
            foreach (var c in switched) c.Wake();
        }
        else
        {
            foreach (var c in switched) c.StopAll();
            foreach (var c in switched) c.Sleep();
        }
    }

    /// <summary>Switches the object and its descendants, and collects their components in hierarchy order.</summary>
    void Switch(bool on, List<Component> switched)
    {
        isActive = on;
        switched.AddRange(components);
        foreach (var child in children)
        {
            if (child.CanBeActive && child.isActive != on) child.Switch(on, switched);
        }
    }

    /// <summary>Sorts components by their frame order. Those with the same one remain in hierarchy order.</summary>
    static void SortByFrameOrder(List<Component> switched)
    {
        var needsSorting = switched.Exists(static c => c.Hooks.Order != 0);
        if (!needsSorting) return;

        var sorted = switched.OrderBy(static c => c.Hooks.Order).ToArray();
        switched.Clear();
        switched.AddRange(sorted);
    }
}
