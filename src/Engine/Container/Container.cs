using System.Collections;

namespace Zorvane.Engine;

/// <summary>
/// A dependency injection container: creates services according to its bindings, and injects them into other services
/// and components.
/// </summary>
public sealed partial class Container : IDisposable
{
    /// <summary>
    /// The interfaces that the container itself calls on services. It calls them only on shared instances.
    /// </summary>
    static readonly Type[] lifecycleInterfaces = [typeof(IInitializable), typeof(ITickable), typeof(IDisposable)];

    /// <summary>The bindings by contract, which is the type by which a service is requested.</summary>
    readonly Dictionary<Type, List<Registration>> byContract = [];

    /// <param name="root">The root of the container's scene objects, or null if it has none.</param>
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
            foreach (var type in classes) InjectionPlan.Of(type).Prepare();
        });
    }

    /// <summary>Initialises the services of all containers that have started since the last call.</summary>
    internal static void InitializePending() => Lifetime.InitializePending();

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
    public T Create<T>(params object[] arguments) => (T)Create(typeof(T), new(arguments), outer: null);

    /// <summary>
    /// Injects services into an object through its methods marked with <see cref="InjectAttribute"/>. A component is
    /// injected only once.
    /// </summary>
    public void Inject(object target, params object[] arguments) => Inject(target, new(arguments), outer: null);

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

    /// <summary>Creates an instance of a class and injects services into it.</summary>
    /// <param name="outer">The request that the instance is created for, or null if there is none.</param>
    internal object Create(Type type, ExplicitArguments arguments, Request? outer)
    {
        if (typeof(Component).IsAssignableFrom(type)) return CreateComponent(type, arguments, outer);

        var plan = InjectionPlan.Of(type);
        var services = ResolveParameters(plan.ConstructorParameters, type, arguments, outer);
        var instance = plan.Create(services);
        Inject(instance, arguments, outer);
        return instance;
    }

    /// <summary>
    /// Creates a sub-container that lives as long as this container, and resolves a service from its bindings.
    /// </summary>
    internal object? ResolveFromSubContainer(Request request, Type installer, object[] arguments)
    {
        var sub = new Container(this, root);
        sub.Install(installer, arguments);
        sub.Start();
        Lifetime.Ended += sub.Dispose;

        // Without a binding of its own, the sub-container would ask its parent, whose binding led here.
        if (!sub.byContract.ContainsKey(request.Contract))
        {
            throw new InvalidOperationException($"The sub-container for {request} has no binding for it");
        }
        return sub.Resolve(request with { Container = sub });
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

    void Install(Type installer, object[] arguments) =>
        RunInstaller((IInstaller)Create(installer, new(arguments), outer: null));

    void RunInstaller(IInstaller installer)
    {
        installer.Container = this;
        installer.InstallBindings();
    }

    void Inject(object target, ExplicitArguments arguments, Request? outer)
    {
        if (target is Component component)
        {
            if (component.Injected) return;
            component.Injected = true;
        }

        var type = target.GetType();

        // Resolve all services before the first call, so that no method is called if one of them is missing.
        var calls = Array.ConvertAll(InjectionPlan.Of(type).Methods, method =>
        {
            var services = ResolveParameters(method.Parameters, type, arguments, outer);
            return (method.Invoker, Services: services);
        });
        arguments.RequireAllTaken(type);

        foreach (var (invoker, services) in calls) invoker.Invoke(target, services.AsSpan());
    }

    /// <summary>Returns a value for each parameter: an explicit argument if one matches, otherwise a service.</summary>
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
            if (!isOptional) values[i] = Resolve(request);
            else if (!TryResolve(request, out values[i])) values[i] = defaultValue;
        }
        return values;
    }

    /// <summary>
    /// Resolves a service, a wrapper such as a list of services, or the container itself. Returns false if there is no
    /// matching binding.
    /// </summary>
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

    /// <summary>Adds all services bound to a contract, starting with those of the outermost container.</summary>
    void CollectInto(List<object> all, Request request)
    {
        Parent?.CollectInto(all, request);
        if (!byContract.TryGetValue(request.Contract, out var registrations)) return;

        request = request with { Container = this };
        // Iterate over a copy, because creating a service can add bindings.
        foreach (var registration in registrations.ToArray())
        {
            if (registration.Condition?.Invoke(request) is false) continue;

            // Leave out services that cannot be created, because the rest of the list is still useful.
            try { registration.CollectInto(all, request); }
            catch (Exception e) when (e is not CircularDependencyException) { Log.Exception(e); }
        }
    }
}
