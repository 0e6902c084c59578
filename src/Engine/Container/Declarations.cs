// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Declares the API through which a program binds services, has them injected and makes more of
/// them at run time. An installer fills a Container, whose Bind methods return a Binding to refine
/// by chained calls, and a Request then describes each service asked for. Members that throw
/// NotImplementedException only give callers a signature to compile against, while
/// LazyInject.Value, Container.Parent and the installers' Container property do run.
/// </summary>
[AttributeUsage(AttributeTargets.Method)] public sealed class InjectAttribute : Attribute;
/// <summary>
/// Container is settable because RunInstaller assigns it just before it calls InstallBindings.
/// Constructors and Construct methods run earlier and must not read it.
/// </summary>
public interface IInstaller { Container Container { get; set; } void InstallBindings(); }
public abstract class Installer : IInstaller { public Container Container { get; set; } = null!; public abstract void InstallBindings(); }
public abstract class AssetInstaller : Asset, IInstaller { public Container Container { get; set; } = null!; public abstract void InstallBindings(); }
/// <summary>
/// As a component it is injected only once, but installing it again still runs InstallBindings.
/// </summary>
public abstract class SceneInstaller : Component, IInstaller { public Container Container { get; set; } = null!; public abstract void InstallBindings(); }
public interface IInitializable { void Initialize(); }
public interface ITickable { void Tick(); }
/// <summary>
/// Not one of Container's lifecycleInterfaces, so Bind does not make it single, and Replace keeps a
/// registration that still has this contract.
/// </summary>
public interface ILateDisposable { void LateDispose(); }
public sealed class ContainerScope : Component { public List<IInstaller> Installers = []; public Container? Container => throw new NotImplementedException(); }
/// <summary>
/// Value calls the delegate on each read and stores nothing, so two reads can give different
/// objects. Read it once into a local and test that for null, as BindSignal does.
/// </summary>
public sealed class LazyInject<T>(Func<T?> get) { public T? Value => get(); }
/// <summary>
/// The parent is fixed at construction, so parents cannot form a cycle and a lookup that climbs
/// until null ends.
/// </summary>
public sealed class Container(Container? parent = null, SceneObject? root = null) : IDisposable
{
    internal static void InitializePending() { }
    internal static void TickAll() { }
    public Container? Parent => parent; public SignalBus Signals => throw new NotImplementedException();
    /// <summary>
    /// For a class Foo that implements IBar, Bind registers Foo, BindInterfaces only IBar, and
    /// BindInterfacesAndSelf both under one registration.
    /// </summary>
    public Binding<T> Bind<T>() => throw new NotImplementedException(); public Binding<T> BindInterfaces<T>() => throw new NotImplementedException(); public Binding<T> BindInterfacesAndSelf<T>() => throw new NotImplementedException();
    public FactoryBinding BindFactory<TFactory>() => throw new NotImplementedException();
    public void Decorate<TContract, TDecorator>(Action<TDecorator>? onCreated = null) where TDecorator : TContract => throw new NotImplementedException();
    public void Install<T>(params object[] arguments) where T : IInstaller => throw new NotImplementedException(); public void Install(IInstaller installer) => throw new NotImplementedException();
    /// <summary>
    /// Create matches arguments by type, not position: given (5, "a"), a constructor (string, int)
    /// gets "a" and 5. Two ints are used in the order passed.
    /// </summary>
    public T Resolve<T>() => throw new NotImplementedException(); public object? Resolve(Type type) => throw new NotImplementedException(); public T Create<T>(params object[] arguments) => throw new NotImplementedException();
    /// <summary>
    /// The static type picks the overload: a SceneObject held in an object variable goes to the
    /// first one.
    /// </summary>
    public void Inject(object target, params object[] arguments) => throw new NotImplementedException(); public void Inject(SceneObject tree) => throw new NotImplementedException();
    public T Instantiate<T>(T template, SceneObject? parent = null) where T : Component => throw new NotImplementedException();
    public SceneObject Instantiate(SceneObject template, SceneObject? parent = null) => throw new NotImplementedException();
    public void DeclareSignal<S>() => throw new NotImplementedException(); public void BindSignal<S, THandler>(Action<THandler, S> call) => throw new NotImplementedException();
    public void Start() => throw new NotImplementedException(); public void Tick() => throw new NotImplementedException(); public void Dispose() => throw new NotImplementedException();
}
/// <summary>
/// A maker that implements the factory's interface wins over a template, because Factory.Create
/// tries it first.
/// </summary>
public sealed class FactoryBinding { public FactoryBinding As<TInterface>() => throw new NotImplementedException(); public FactoryBinding FromTemplate(Component template, Func<Request, SceneObject?>? parent = null) => throw new NotImplementedException(); public FactoryBinding MadeBy<TMaker>() => throw new NotImplementedException(); }
public sealed class Binding<T>
{
    public Binding<T> To<TClass>() => throw new NotImplementedException(); public Binding<T> With(params object[] arguments) => throw new NotImplementedException(); public Binding<T> FromInstance(T x) => throw new NotImplementedException();
    public Binding<T> FromMethod(Func<Request, T?> make) => throw new NotImplementedException(); public Binding<T> FromGetter<S>(Func<S, T?> get) => throw new NotImplementedException();
    public Binding<T> FromScene() => throw new NotImplementedException(); public Binding<T> FromAllInScene() => throw new NotImplementedException(); public Binding<T> FromSibling() => throw new NotImplementedException(); public Binding<T> FromNewObject(string? name = null) => throw new NotImplementedException();
    public Binding<T> FromTemplate(Component template, Func<Request, SceneObject?>? parent = null) => throw new NotImplementedException();
    public Binding<T> FromSubContainer<TInstaller>() => throw new NotImplementedException(); public Binding<T> FromSubContainer(Func<Request, Type> installer) => throw new NotImplementedException(); public Binding<T> FromSubContainer(Action<Container> fill) => throw new NotImplementedException();
    public Binding<T> AsSingle(bool keepNothing = false) => throw new NotImplementedException(); public Binding<T> AtStart() => throw new NotImplementedException();
    /// <summary>
    /// Tests must accept a null Into, which a direct Resolve passes. Two matching conditions for
    /// one contract make FindMatch throw.
    /// </summary>
    public Binding<T> WhenInjectedInto(params Type[] types) => throw new NotImplementedException(); public Binding<T> When(Func<Request, bool> test) => throw new NotImplementedException(); public Binding<T> OnCreated(Action<Request, T> call) => throw new NotImplementedException();
}
/// <summary>
/// Into is the class that receives the service, and Outer the request for which that class is being
/// created. Lookup replaces Container with the one that holds the binding, by copying the record.
/// </summary>
public sealed record Request(Container Container, Type Contract, Type? Into, Request? Outer);
/// <summary>
/// Since R is covariant, a factory of a derived class serves where one of its base class is
/// expected.
/// </summary>
public interface IFactory<out R> { R Create(); }
public interface IFactory<in A, out R> { R Create(A a); }
public interface IFactory<in A, in B, out R> { R Create(A a, B b); }
public interface IFactory<in A, in B, in C, out R> { R Create(A a, B b, C c); }
public class Factory<R> : IFactory<R> { public virtual R Create() => throw new NotImplementedException(); }
public class Factory<A, R> : IFactory<A, R> { public virtual R Create(A a) => throw new NotImplementedException(); }
public class Factory<A, B, R> : IFactory<A, B, R> { public virtual R Create(A a, B b) => throw new NotImplementedException(); }
public class Factory<A, B, C, R> : IFactory<A, B, C, R> { public virtual R Create(A a, B b, C c) => throw new NotImplementedException(); }
/// <summary>
/// S is inferred from the static type, so firing through a base-typed variable fires the base type.
/// Keep the subscribed delegate for Unsubscribe, since a second identical lambda need not equal it.
/// </summary>
public sealed class SignalBus { public void Fire<S>(S signal) => throw new NotImplementedException(); public void Subscribe<S>(Action<S> handler) => throw new NotImplementedException(); public void Unsubscribe<S>(Action<S> handler) => throw new NotImplementedException(); }
