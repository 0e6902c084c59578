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
    bool held;
    bool active;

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
        isRoot = active = true;
    }

    internal static SceneObject NewRoot() => new();

    /// <summary>Creates an object. Without a parent it is placed at the top level of the scene.</summary>
    public static SceneObject Create(string name, SceneObject? parent = null) => new(name, parent ?? Scene.Root);

    public string Tag { get; set; } = "";
    public Rectangle Rectangle { get; }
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
            throw new ArgumentException($"'{parent.Name}' cannot be the parent of '{Name}', which contains it", nameof(parent));
        }
        var world = keepWorld ? Rectangle.CaptureWorld() : default;
        Parent?.children.Remove(this);
        Parent = parent;
        parent.children.Add(this);
        Scene.HierarchyVersion++;
        if (keepWorld) Rectangle.RestoreWorld(world);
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

    internal bool IsKeptAcrossScenes { get; private set; }

    public bool ActiveSelf { get; private set; } = true;
    public bool ActiveInHierarchy => active && !IsDestroyed;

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
            if (!child.IsDestroyed && (withInactive || child.ActiveSelf) && child.GetInChildren<T>(withInactive) is { } found) return found;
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
            if (!child.IsDestroyed && (withInactive || child.ActiveSelf)) child.CollectInChildren(into, withInactive);
        }
    }

    /// <summary>Keeps the object inactive while it is being assembled, until <see cref="Release"/>.</summary>
    internal void Hold()
    {
        held = true;
        RefreshActivity();
    }

    internal void Release()
    {
        held = false;
        RefreshActivity();
    }

    internal T Attach<T>(T component, bool withRequired = true) where T : Component
    {
        if (withRequired)
        {
            foreach (var required in component.Hooks.Required)
            {
                if (!components.Exists(c => required.IsInstanceOfType(c) && !c.IsDestroyed)) Add(required);
            }
        }
        component.Object = this;
        components.Add(component);
        Scene.HierarchyVersion++;
        component.Create();
        component.Wake();
        return component;
    }

    internal void Remove(Component component)
    {
        components.Remove(component);
        Scene.HierarchyVersion++;
    }

    internal void MarkDestroyed()
    {
        IsDestroyed = true;
        Scene.HierarchyVersion++;
        foreach (var c in components) c.MarkDestroyed();
        foreach (var child in children) child.MarkDestroyed();
    }

    /// <summary>Runs the last hooks of the object and its descendants, and removes it from its parent.</summary>
    internal void CompleteDestruction()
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
                o.active = false;
                foreach (var c in o.components) c.Finish();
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

    void RefreshActivity()
    {
        var on = ActiveSelf && !held && !IsDestroyed && (isRoot || Parent is { ActiveInHierarchy: true });
        if (on == active) return;
        Scene.HierarchyVersion++;
        using var _ = Borrow.List<Component>(out var batch);
        Switch(on, batch);
        if (batch.Exists(static c => c.Hooks.Order != 0))
        {
            var ordered = batch.OrderBy(static c => c.Hooks.Order).ToArray();
            batch.Clear();
            batch.AddRange(ordered);
        }
        if (on)
        {
            foreach (var c in batch) c.Create();
            foreach (var c in batch) c.Wake();
        }
        else
        {
            foreach (var c in batch) c.StopAll();
            foreach (var c in batch) c.Sleep();
        }
    }

    void Switch(bool on, List<Component> batch)
    {
        active = on;
        batch.AddRange(components);
        foreach (var child in children)
        {
            if (child.ActiveSelf && !child.held && !child.IsDestroyed && child.active != on) child.Switch(on, batch);
        }
    }
}
