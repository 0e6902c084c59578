namespace Zorvane.Engine;

/// <summary>The container's record of a binding: its configuration and its shared instance.</summary>
sealed class Registration(Container owner, Type type, Type[] contracts)
{
    object? sharedInstance;
    bool isMaking;

    public readonly List<Type> Contracts = [.. contracts];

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
    /// <summary>Whether to provide all components that are found, as a list, instead of only the first one.</summary>
    public bool TakesAllFound;

    /// <summary>Returns whether the binding applies to a request. Null if it applies to all.</summary>
    public Func<Request, bool>? Condition;
    /// <summary>Called with each new instance before it is returned.</summary>
    public Action<Request, object>? Created;

    /// <summary>Whether all requests share one instance.</summary>
    public bool IsSingle;
    /// <summary>Whether the shared instance is created when the container starts.</summary>
    public bool IsAtStart;

    /// <summary>Whether the container creates instances of <see cref="Class"/> using constructor injection.</summary>
    public bool CreatesClass =>
        Make is null && FindComponents is null && !Class.IsAbstract && !typeof(Component).IsAssignableFrom(Class);

    /// <summary>Returns the instance when the container itself needs it, for example to initialise it.</summary>
    public object? Resolve() => Resolve(new Request(owner, Contracts[0], Into: null, Outer: null));

    public object? Resolve(Request request)
    {
        if (TakesAllFound)
        {
            throw new InvalidOperationException($"{request} is bound to all matches in the scene: inject a list");
        }
        if (sharedInstance is not null) return sharedInstance;

        var instance = FindComponents is null ? MakeWithCycleCheck(request) : FindFirst(request);
        // Services that were injected into a found component may have requested the component themselves. In that case,
        // it is already shared.
        if (sharedInstance is not null) return sharedInstance;
        if (instance is null) return null;

        if (IsSingle) Share(instance);
        Created?.Invoke(request, instance);
        return instance;
    }

    public void CollectInto(List<object> all, Request request)
    {
        if (TakesAllFound) all.AddRange(FindInjected(request));
        else if (Resolve(request) is { } instance) all.Add(instance);
    }

    void Share(object instance)
    {
        sharedInstance = instance;
        if (Contracts.Contains(typeof(IDisposable))) owner.Lifetime.DisposeAtEnd((IDisposable)instance);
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
}
