namespace Zorvane.Engine;

/// <summary>Says what stands behind a contract: without more, a new instance for every request.</summary>
public sealed class Binding<T>
{
    readonly Registration registration;

    internal Binding(Registration registration) => this.registration = registration;

    /// <summary>The class that is made, found or copied for the contract.</summary>
    public Binding<T> To<TClass>()
    {
        if (!typeof(T).IsAssignableFrom(typeof(TClass))) throw new ArgumentException($"'{typeof(TClass).Name}' is no '{typeof(T).Name}'");
        registration.Class = typeof(TClass);
        return this;
    }

    /// <summary>Gives arguments to the new instance; the container supplies the rest.</summary>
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

    /// <summary>A part of another service.</summary>
    public Binding<T> FromGetter<S>(Func<S, T?> get) => Make(request => get((S)request.Container.Resolve(request.For(typeof(S)))!));

    /// <summary>The first component of its class among the container's scene objects, inactive ones included.</summary>
    public Binding<T> FromScene()
    {
        registration.FindComponents = request => request.Container.FindInScene(registration.Class);
        return this;
    }

    /// <summary>All components of its class among the container's scene objects, for those who ask for a list.</summary>
    public Binding<T> FromAllInScene()
    {
        registration.TakesAllFound = true;
        return FromScene();
    }

    public Binding<T> FromSubContainer<TInstaller>() => FromSubContainer(static _ => typeof(TInstaller));

    /// <summary>Resolved from a container that an installer fills, which is chosen at the request.</summary>
    public Binding<T> FromSubContainer(Func<Request, Type> installer) =>
        Make(request => request.Container.ResolveFromSubContainer(request.For(typeof(T)), installer(request), registration.Arguments));

    /// <summary>
    /// Makes one product for all requests. While it is null, each request tries again, unless <paramref name="keepNothing"/> says to keep
    /// the null.
    /// </summary>
    public Binding<T> AsSingle(bool keepNothing = false)
    {
        registration.IsSingle = true;
        registration.KeepsNothing = keepNothing;
        return this;
    }

    /// <summary>A single that is made when the container starts.</summary>
    public Binding<T> AtStart()
    {
        registration.IsSingle = registration.IsAtStart = true;
        return this;
    }

    /// <summary>Serves only these classes, and those derived from them.</summary>
    public Binding<T> WhenInjectedInto(params Type[] types) => When(request => Array.Exists(types, t => t.IsAssignableFrom(request.Into)));

    /// <summary>Serves only requests that pass the test, and then before bindings without one.</summary>
    public Binding<T> When(Func<Request, bool> test)
    {
        var before = registration.Condition;
        registration.Condition = before is null ? test : request => before(request) && test(request);
        return this;
    }

    /// <summary>Runs once for every product, before anybody gets it.</summary>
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
