using System.Collections;

namespace Zorvane.Engine;

/// <summary>
/// A dependency injection container: creates services according to its bindings, and injects them into other services
/// and components.
/// </summary>
public sealed class Container : IDisposable
{
    /// <summary>The interfaces that the container itself calls on shared services.</summary>
    static readonly Type[] lifecycleInterfaces = [typeof(IInitializable), typeof(ITickable), typeof(IDisposable)];

    readonly Dictionary<Type, List<Registration>> byContract = [];
    readonly SceneObject? root;

    /// <summary>
    /// Creates a container. Its scene objects are <paramref name="root"/> and all descendants that do not belong to a
    /// nested scope.
    /// </summary>
    public Container(Container? parent = null, SceneObject? root = null)
    {
        Parent = parent;
        this.root = root;
        Lifetime = new(isOfScene: parent is null);
        Signals = parent?.Signals ?? new();
    }

    public Container? Parent { get; }

    /// <summary>The signal bus, shared with the parent and all descendant containers.</summary>
    public SignalBus Signals { get; }

    internal Lifetime Lifetime { get; }

    /// <summary>
    /// Analyses classes that <paramref name="bind"/> binds, on a background thread. Their first instances can then be
    /// created faster.
    /// </summary>
    public static Task WarmUp(Action<Container> bind)
    {
        var container = new Container();
        bind(container);

        var registrations = container.byContract.Values.SelectMany(static all => all);
        Type[] classes = [.. registrations.Where(static r => r.CreatesClass).Select(static r => r.Class)];
        return Task.Run(() =>
        {
            foreach (var type in classes) _ = InjectionPlan.Of(type).ConstructorParameters;
        });
    }

    internal static void InitializePending() => Lifetime.InitializeWaiting();
    internal static void TickAll() => Lifetime.TickAll();

    public Binding<T> Bind<T>()
    {
        var registration = Add(typeof(T), [typeof(T)]);
        registration.IsSingle = lifecycleInterfaces.Contains(typeof(T));
        return new(registration);
    }

    /// <summary>
    /// Binds a class to all its interfaces, including lifecycle interfaces such as <see cref="IInitializable"/>.
    /// </summary>
    public Binding<T> BindInterfaces<T>() => new(Add(typeof(T), typeof(T).GetInterfaces()));

    public Binding<T> BindInterfacesAndSelf<T>() => new(Add(typeof(T), [typeof(T), .. typeof(T).GetInterfaces()]));

    /// <summary>Binds a contract, replacing all bindings that this container has for it.</summary>
    public Binding<T> Replace<T>()
    {
        RemoveBindings(typeof(T));
        return Bind<T>();
    }

    /// <summary>Creates and runs an installer. Its constructor can request services.</summary>
    public void Install<T>(params object[] arguments) where T : IInstaller => Install(typeof(T), arguments);

    /// <summary>Injects services into an existing installer and runs it.</summary>
    public void Install(IInstaller installer)
    {
        Inject(installer);
        RunInstaller(installer);
    }

    /// <summary>Returns the service bound to a contract, or null if its binding yields null.</summary>
    public T Resolve<T>() => (T)Resolve(typeof(T))!;

    public object? Resolve(Type type) => Resolve(new Request(this, type, Into: null, Outer: null));

    /// <summary>Creates an instance of a class, which does not have to be bound.</summary>
    public T Create<T>(params object[] arguments) => (T)Create(typeof(T), new(arguments), request: null);

    /// <summary>
    /// Injects services into an object through its methods marked with <see cref="InjectAttribute"/>. A component is
    /// injected only once.
    /// </summary>
    public void Inject(object target, params object[] arguments) =>
        Inject(target, new(arguments), request: null);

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

    public void DeclareSignal<S>() => Signals.Declare<S>();

    /// <summary>Forwards a signal to a service. The service is not requested until the signal is first fired.</summary>
    public void BindSignal<S, THandler>(Action<THandler, S> call)
    {
        var handler = new LazyInject<THandler>(() => Resolve(typeof(THandler)));
        void Handle(S signal)
        {
            if (handler.Value is { } service) call(service, signal);
        }

        Signals.Subscribe<S>(Handle);
        Lifetime.Ended += () => Signals.Unsubscribe<S>(Handle);
    }

    /// <summary>
    /// Creates the services bound with <see cref="Binding{T}.AtStart"/>. The frame loop then initialises and ticks the
    /// shared services that need it.
    /// </summary>
    public void Start() => Lifetime.Start();

    /// <summary>
    /// Disposes the sub-containers, and then the shared instances that are bound to <see cref="IDisposable"/>, in
    /// reverse order of creation.
    /// </summary>
    public void Dispose() => Lifetime.End();

    internal object? Resolve(Request request)
    {
        if (TryResolve(request, out var service)) return service;
        throw new InvalidOperationException($"No binding found for {request}");
    }

    /// <summary>Returns the services that are bound to the request's contract, as an array of that type.</summary>
    internal Array ResolveAll(Request request)
    {
        List<object> all = [];
        CollectInto(all, request);

        var array = Array.CreateInstance(request.Contract, all.Count);
        ((ICollection)all).CopyTo(array, 0);
        return array;
    }

    void Install(Type installer, object[] arguments) =>
        RunInstaller((IInstaller)Create(installer, new(arguments), request: null));

    internal object Create(Type type, ExplicitArguments arguments, Request? request)
    {
        if (typeof(Component).IsAssignableFrom(type)) return CreateObject(type, arguments, request);

        var plan = InjectionPlan.Of(type);
        var services = ResolveParameters(plan.ConstructorParameters, type, arguments, request);
        var instance = plan.Create(services);
        Inject(instance, arguments, request);
        return instance;
    }

    Component CreateObject(Type type, ExplicitArguments arguments, Request? request)
    {
        var o = new SceneObject(type.Name);
        var component = o.Add(type);
        Inject(component, arguments, request);
        Inject(o);
        o.SetParent(root);
        return component;
    }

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
            if (!o.Components[i].IsDestroyed) Inject(o.Components[i], ExplicitArguments.None, request: null);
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
        try { container.Inject(component, ExplicitArguments.None, request: null); }
        catch (CircularDependencyException) { component.Injected = false; }
        return component;
    }

    internal IEnumerable<Component> FindInScene(Type type) => root is null ? [] : FindBelow(root, type);

    internal object? ResolveFromSubContainer(Request request, Type installer, object[] arguments)
    {
        var sub = new Container(this, root);
        sub.Install(installer, arguments);
        sub.Start();
        Lifetime.Ended += sub.Dispose;

        if (!sub.byContract.ContainsKey(request.Contract))
        {
            throw new InvalidOperationException($"The sub-container for {request} has no binding for it");
        }
        return sub.Resolve(request with { Container = sub });
    }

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

    Registration Add(Type type, Type[] contracts)
    {
        var registration = new Registration(this, type, contracts);
        Lifetime.Add(registration);
        foreach (var contract in contracts)
        {
            if (!byContract.TryGetValue(contract, out var all))
            {
                all = [];
                byContract.Add(contract, all);
            }
            all.Add(registration);
        }
        return registration;
    }

    void RemoveBindings(Type contract)
    {
        if (!byContract.Remove(contract, out var all)) return;

        foreach (var registration in all)
        {
            registration.Contracts.Remove(contract);
            // If only lifecycle interfaces are left, no instance must be created just for them.
            if (registration.Contracts.TrueForAll(lifecycleInterfaces.Contains)) Remove(registration);
        }
    }

    void Remove(Registration registration)
    {
        Lifetime.Remove(registration);
        foreach (var contract in registration.Contracts) byContract[contract].Remove(registration);
    }

    void RunInstaller(IInstaller installer)
    {
        installer.Container = this;
        installer.InstallBindings();
    }

    void Inject(object target, ExplicitArguments arguments, Request? request)
    {
        if (target is Component component)
        {
            if (component.Injected) return;
            component.Injected = true;
        }

        var type = target.GetType();
        var methods = InjectionPlan.Of(type).Methods;
        var services = Array.ConvertAll(
            methods, method => ResolveParameters(method.Parameters, type, arguments, request));
        arguments.RequireAllTaken(type);

        for (var i = 0; i < methods.Length; i++) methods[i].Invoker.Invoke(target, services[i].AsSpan());
    }

    object?[] ResolveParameters(
        InjectionPlan.Parameter[] parameters, Type into, ExplicitArguments arguments, Request? outer)
    {
        if (parameters.Length == 0) return [];

        var values = new object?[parameters.Length];
        for (var i = 0; i < values.Length; i++)
        {
            var (type, isOptional, defaultValue) = parameters[i];
            if (arguments.TryTake(type, out values[i])) continue;

            var request = new Request(this, type, into, outer);
            if (TryResolve(request, out values[i])) continue;

            if (!isOptional) throw new InvalidOperationException($"No binding found for {request}");
            values[i] = defaultValue;
        }
        return values;
    }

    bool TryResolve(Request request, out object? service)
    {
        var type = request.Contract;
        if (type == typeof(Container)) service = this;
        else if (type == typeof(SignalBus)) service = Signals;
        else if (WrapperResolvers.Of(type) is { } resolver) service = resolver(this, request);
        else return TryResolveBinding(request, out service);
        return true;
    }

    /// <summary>Resolves a service from the nearest matching binding, in this container or its ancestors.</summary>
    bool TryResolveBinding(Request request, out object? service)
    {
        for (var container = this; container is not null; container = container.Parent)
        {
            if (!container.byContract.TryGetValue(request.Contract, out var all)) continue;

            if (request.Container != container) request = request with { Container = container };
            var registration = FindMatch(all, request);
            if (registration is null) continue;

            service = registration.Resolve(request);
            return true;
        }

        service = null;
        return false;
    }

    /// <summary>
    /// Returns the binding that matches a request, or null if none does. A matching conditional binding takes
    /// precedence over an unconditional one.
    /// </summary>
    static Registration? FindMatch(List<Registration> all, Request request)
    {
        var matches = all.FindAll(registration => registration.Condition?.Invoke(request) is true);
        if (matches.Count == 0) matches = all.FindAll(static registration => registration.Condition is null);

        if (matches.Count > 1) throw new InvalidOperationException($"Several bindings match {request}");
        return matches.Count == 0 ? null : matches[0];
    }

    void CollectInto(List<object> all, Request request)
    {
        Parent?.CollectInto(all, request);
        if (!byContract.TryGetValue(request.Contract, out var registrations)) return;

        request = request with { Container = this };
        foreach (var registration in registrations.ToArray())
        {
            if (registration.Condition?.Invoke(request) is false) continue;

            // Leave out services that cannot be created, because the rest of the list is still useful.
            try { registration.CollectInto(all, request); }
            catch (Exception e) when (e is not CircularDependencyException) { Log.Exception(e); }
        }
    }
}
