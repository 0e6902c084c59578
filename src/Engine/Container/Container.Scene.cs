namespace Zorvane.Engine;

/// <content>
/// The container's scene objects: its root and all descendants, except for nested scopes, which have their own
/// containers.
/// </content>
public sealed partial class Container
{
    readonly SceneObject? root;

    /// <summary>
    /// Injects services into the components of an object and its descendants, including inactive ones. Nested scopes
    /// are opened and inject their own objects.
    /// </summary>
    public void Inject(SceneObject tree)
    {
        if (tree.Get<ContainerScope>() is { } scope) scope.Open(this);
        else InjectOwn(tree);
    }

    /// <summary>Instantiates a template and injects services into the copy before any of its hooks run.</summary>
    public T Instantiate<T>(T template, SceneObject? parent = null) where T : Component =>
        template.Instantiate(parent ?? root, beforeHooks: Inject);

    /// <inheritdoc cref="Instantiate{T}"/>
    public SceneObject Instantiate(SceneObject template, SceneObject? parent = null) =>
        template.Instantiate(parent ?? root, beforeHooks: Inject);

    /// <summary>
    /// Injects services into all components of a new scene. If this fails for one component or nested scope, the others
    /// are not affected.
    /// </summary>
    internal void InjectScene(SceneObject o)
    {
        if (o.Get<ContainerScope>() is { } scope)
        {
            Log.Guard(() => scope.Open(this));
            return;
        }

        for (var i = 0; i < o.Components.Count; i++)
        {
            if (o.Components[i] is { IsDestroyed: false } component) Log.Guard(() => Inject(component));
        }
        for (var i = 0; i < o.Children.Count; i++)
        {
            if (!o.Children[i].IsDestroyed) InjectScene(o.Children[i]);
        }
    }

    /// <summary>
    /// Injects services into the components of an object and its descendants, except for those in nested scopes, which
    /// inject their own.
    /// </summary>
    internal void InjectOwn(SceneObject o)
    {
        for (var i = 0; i < o.Components.Count; i++)
        {
            if (!o.Components[i].IsDestroyed) Inject(o.Components[i], ExplicitArguments.None, outer: null);
        }
        for (var i = 0; i < o.Children.Count; i++)
        {
            if (!o.Children[i].IsDestroyed) Inject(o.Children[i]);
        }
    }

    /// <summary>
    /// Injects services into a scene component that a binding has found, using the component's own container. If the
    /// component depends on the service that is being created, it is returned as is and gets its services later.
    /// </summary>
    internal Component InjectFound(Component component)
    {
        if (component.Injected) return component;

        var container = component.GetInParents<ContainerScope>()?.Container ?? this;
        try { container.Inject(component, ExplicitArguments.None, outer: null); }
        catch (CircularDependencyException) { component.Injected = false; }
        return component;
    }

    internal IEnumerable<Component> FindInScene(Type type) => root is null ? [] : FindBelow(root, type);

    static IEnumerable<Component> FindBelow(SceneObject o, Type type)
    {
        foreach (var component in o.Components)
        {
            if (!component.IsDestroyed && type.IsInstanceOfType(component)) yield return component;
        }
        foreach (var child in o.Children)
        {
            if (child.IsDestroyed || child.Get<ContainerScope>() is not null) continue;
            foreach (var component in FindBelow(child, type)) yield return component;
        }
    }

    /// <summary>Creates a component on a new object.</summary>
    Component CreateComponent(Type type, ExplicitArguments arguments, Request? outer)
    {
        var o = new SceneObject(type.Name);
        var component = o.Add(type);
        Inject(component, arguments, outer);
        Inject(o);   // components that were added because this one requires them
        o.SetParent(root);
        return component;
    }
}
