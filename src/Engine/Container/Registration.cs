namespace Zorvane.Engine;

/// <summary>The container's record of a binding: its configuration and its shared instance.</summary>
sealed class Registration(Container owner, Type type)
{
    readonly List<Type> contracts = [];

    /// <summary>The shared instance wrapped in decorators, by contract.</summary>
    Dictionary<Type, object>? decorated;
    object? sharedInstance;
    bool hasSharedInstance;
    bool isMaking;

    /// <summary>The type to create or to find in the scene. Ignored if <see cref="Make"/> is set.</summary>
    public Type Class = type;
    public object[] Arguments = [];

    /// <summary>
    /// Provides the instance. If both this and <see cref="FindComponents"/> are null, the container instantiates
    /// <see cref="Class"/>.
    /// </summary>
    public Func<Request, object?>? Make;

    /// <summary>Finds existing components to use as instances.</summary>
    public Func<Request, IEnumerable<Component>>? FindComponents;
    public bool TakesAllFound;

    public Func<Request, bool>? Condition;
    public Action<Request, object>? Created;

    public bool IsSingle;
    public bool CachesNull;
    public bool IsAtStart;

    public Roles Roles { get; private set; }

    /// <summary>Whether the container creates instances of <see cref="Class"/> using constructor injection.</summary>
    public bool CreatesClass =>
        Make is null && FindComponents is null && !Class.IsAbstract && !typeof(Component).IsAssignableFrom(Class);

    /// <summary>The request with which the container creates a shared instance by itself.</summary>
    public Request OwnRequest => new(owner, contracts[0], Into: null, Outer: null);

    public void AddContract(Type contract)
    {
        if (contracts.Contains(contract)) return;

        contracts.Add(contract);
        owner.Register(contract, this);
        Roles |= RoleOf(contract);
    }

    /// <summary>
    /// Removes a contract that is being replaced by another binding. If only lifecycle interfaces are left, they are
    /// removed too, so that no instance is created just for them.
    /// </summary>
    public void RemoveContract(Type contract)
    {
        contracts.Remove(contract);
        var hasOnlyRoles = contracts.TrueForAll(static left => RoleOf(left) != Roles.None);
        if (!hasOnlyRoles) return;

        foreach (var role in contracts) owner.Unregister(role, this);
        Roles = Roles.None;
        IsAtStart = false;
    }

    public static Roles RoleOf(Type contract) => contract switch
    {
        _ when contract == typeof(IInitializable) => Roles.Initialize,
        _ when contract == typeof(ITickable) => Roles.Tick,
        _ when contract == typeof(IDisposable) => Roles.Dispose,
        _ when contract == typeof(ILateDisposable) => Roles.LateDispose,
        _ => Roles.None,
    };

    /// <summary>Creates the instance and the decorators for all its contracts.</summary>
    public void MakeAtStart()
    {
        foreach (var contract in contracts) Resolve(OwnRequest with { Contract = contract });
    }

    /// <summary>Returns the instance, wrapped in the decorators of the requested contract.</summary>
    public object? Resolve(Request request)
    {
        if (TakesAllFound)
        {
            throw new InvalidOperationException($"{request} is bound to all matches in the scene: inject a list");
        }

        var instance = GetInstance(request);
        return Decorate(instance, request);
    }

    public void CollectInto(List<object> all, Request request)
    {
        if (TakesAllFound) all.AddRange(FindInjected(request));
        else if (Resolve(request) is { } instance) all.Add(instance);
    }

    /// <summary>Returns the instance without decorators.</summary>
    public object? GetInstance(Request request)
    {
        if (hasSharedInstance) return sharedInstance;

        var instance = FindComponents is null ? MakeWithCycleCheck(request) : FindFirst(request);
        // The services injected into a component may have requested it in turn. In that case, it is already shared.
        if (hasSharedInstance) return sharedInstance;

        if (IsSingle && (instance is not null || CachesNull))
        {
            sharedInstance = instance;
            hasSharedInstance = true;
        }
        if (instance is null) return null;

        if (IsSingle) owner.Lifetime.Keep(instance, Roles);
        Created?.Invoke(request, instance);
        return instance;
    }

    Component FindFirst(Request request)
    {
        var component = FindInjected(request).FirstOrDefault();
        return component ?? throw new InvalidOperationException($"{request} was not found in the scene");
    }

    IEnumerable<Component> FindInjected(Request request) => FindComponents!(request).Select(owner.InjectFound);

    object? MakeWithCycleCheck(Request request)
    {
        if (isMaking) throw new CircularDependencyException(request);

        isMaking = true;
        try
        {
            return Make is null ? owner.Create(Class, new(Arguments), request) : Make(request);
        }
        finally
        {
            isMaking = false;
        }
    }

    object? Decorate(object? instance, Request request)
    {
        if (instance is null || owner.DecoratorsOf(request.Contract) is not { } decorators) return instance;

        decorated ??= [];
        if (decorated.TryGetValue(request.Contract, out var known)) return known;

        foreach (var decorate in decorators) instance = decorate(instance, request);
        if (IsSingle) decorated.Add(request.Contract, instance);
        return instance;
    }
}
