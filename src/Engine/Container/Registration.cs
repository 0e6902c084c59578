namespace Zorvane.Engine;

/// <summary>The container's record of a binding: its configuration and its shared instance.</summary>
sealed class Registration(Container owner, Type product)
{
    readonly List<Type> contracts = [];
    Dictionary<Type, object>? decorated;
    object? sharedInstance;
    bool hasSharedInstance;
    bool isMaking;

    /// <summary>The type to create or to find in the scene. Ignored if <see cref="Make"/> is set.</summary>
    public Type Class = product;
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
    public bool CreatesClass => Make is null && FindComponents is null && !Class.IsAbstract && !typeof(Component).IsAssignableFrom(Class);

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
        if (!contracts.TrueForAll(static left => RoleOf(left) != Roles.None)) return;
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

    public Request OwnRequest => new(owner, contracts[0], null, null);

    /// <summary>Creates the instance and the decorators for all its contracts.</summary>
    public void MakeAtStart()
    {
        foreach (var contract in contracts) Resolve(OwnRequest with { Contract = contract });
    }

    /// <summary>Returns the instance, wrapped in the decorators of the requested contract.</summary>
    public object? Resolve(Request request)
    {
        if (TakesAllFound) throw new InvalidOperationException($"{request} is bound to all matches in the scene: inject a list");
        return Decorate(GetInstance(request), request);
    }

    public void CollectInto(List<object> all, Request request)
    {
        if (TakesAllFound) all.AddRange(FindInjected(request));
        else if (Resolve(request) is { } product) all.Add(product);
    }

    /// <summary>Returns the instance without decorators.</summary>
    public object? GetInstance(Request request)
    {
        if (hasSharedInstance) return sharedInstance;
        var product = FindComponents is null
            ? MakeWithCycleCheck(request)
            : FindInjected(request).FirstOrDefault() ?? throw new InvalidOperationException($"{request} was not found in the scene");
        if (hasSharedInstance) return sharedInstance;
        if (IsSingle && (product is not null || CachesNull))
        {
            sharedInstance = product;
            hasSharedInstance = true;
        }
        if (product is null) return null;
        if (IsSingle) owner.Lifetime.Keep(product, Roles);
        Created?.Invoke(request, product);
        return product;
    }

    IEnumerable<Component> FindInjected(Request request) => FindComponents!(request).Select(owner.InjectFound);

    object? MakeWithCycleCheck(Request request)
    {
        if (isMaking) throw new CircularDependencyException(request);
        isMaking = true;
        try { return Make is null ? owner.Create(Class, new(Arguments), request) : Make(request); }
        finally { isMaking = false; }
    }

    object? Decorate(object? product, Request request)
    {
        if (product is null || owner.DecoratorsOf(request.Contract) is not { } decorators) return product;
        if (decorated?.TryGetValue(request.Contract, out var known) is true) return known;
        foreach (var decorate in decorators) product = decorate(product, request);
        if (IsSingle) (decorated ??= []).Add(request.Contract, product);
        return product;
    }
}
