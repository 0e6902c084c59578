namespace Zorvane.Engine;

/// <summary>
/// Configures how the container provides a service. By default it creates a new instance for every request, but shares
/// one if the bound type is itself a lifecycle interface.
/// </summary>
public sealed class Binding<T>
{
    readonly Registration registration;

    internal Binding(Registration registration) => this.registration = registration;

    /// <summary>Sets the class that implements the service.</summary>
    public Binding<T> To<TClass>()
    {
        if (!typeof(T).IsAssignableFrom(typeof(TClass)))
        {
            throw new ArgumentException($"'{typeof(TClass).Name}' is not assignable to '{typeof(T).Name}'");
        }
        registration.Class = typeof(TClass);
        return this;
    }

    /// <summary>
    /// Passes these constructor or injection arguments to new instances, or to the installer of a sub-container. The
    /// container supplies the remaining ones.
    /// </summary>
    public Binding<T> With(params object[] arguments)
    {
        registration.Arguments = arguments;
        return this;
    }

    public Binding<T> FromInstance(T x)
    {
        registration.IsSingle = true;
        return Make(_ => x);
    }

    public Binding<T> FromMethod(Func<Request, T?> make) => Make(request => make(request));

    /// <summary>Obtains the instance from another service.</summary>
    public Binding<T> FromGetter<S>(Func<S, T?> get) => Make(request =>
    {
        var source = (S)request.Container.Resolve(request.For(typeof(S)))!;
        return get(source);
    });

    /// <summary>Uses the first matching component on the container's scene objects, including inactive ones.</summary>
    public Binding<T> FromScene()
    {
        registration.FindComponents = request => request.Container.FindInScene(registration.Class);
        return this;
    }

    /// <summary>
    /// Uses all matching components on the container's scene objects. They can only be requested as a list.
    /// </summary>
    public Binding<T> FromAllInScene()
    {
        registration.TakesAllFound = true;
        return FromScene();
    }

    public Binding<T> FromSubContainer<TInstaller>() => FromSubContainer(static _ => typeof(TInstaller));

    /// <summary>Resolves the service from a new sub-container.</summary>
    /// <param name="installer">Returns the type of the installer that adds the bindings of the sub-container.</param>
    public Binding<T> FromSubContainer(Func<Request, Type> installer) => Make(request =>
        request.Container.ResolveFromSubContainer(request.For(typeof(T)), installer(request), registration.Arguments));

    /// <summary>
    /// Shares one instance between all requests. If creating it yields null, the next request tries again.
    /// </summary>
    public Binding<T> AsSingle()
    {
        registration.IsSingle = true;
        return this;
    }

    /// <summary>Shares one instance between all requests and creates it when the container starts.</summary>
    public Binding<T> AtStart()
    {
        registration.IsSingle = true;
        registration.IsAtStart = true;
        return this;
    }

    /// <summary>Limits the binding to injections into these classes or classes derived from them.</summary>
    public Binding<T> WhenInjectedInto(params Type[] types) =>
        When(request => Array.Exists(types, type => type.IsAssignableFrom(request.Into)));

    /// <summary>
    /// Limits the binding to requests that satisfy a condition. It then overrides the container's unconditional
    /// bindings, except in lists, which contain both.
    /// </summary>
    public Binding<T> When(Func<Request, bool> test)
    {
        var previous = registration.Condition;
        registration.Condition = previous is null ? test : request => previous(request) && test(request);
        return this;
    }

    /// <summary>
    /// Adds a callback that receives the instance before it is returned. For a shared instance, it is called only once.
    /// Ignored by <see cref="FromAllInScene"/>.
    /// </summary>
    public Binding<T> OnCreated(Action<Request, T> call)
    {
        registration.Created += (request, product) => call(request, (T)product);
        return this;
    }

    Binding<T> Make(Func<Request, object?> make)
    {
        registration.Make = make;
        return this;
    }
}
