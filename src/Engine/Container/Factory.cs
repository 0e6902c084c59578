namespace Zorvane.Engine;

/// <summary>Makes products at run time.</summary>
public interface IFactory<out R> { R Create(); }

/// <summary>Makes products from one argument.</summary>
public interface IFactory<in A, out R> { R Create(A a); }

/// <summary>Makes products from two arguments.</summary>
public interface IFactory<in A, in B, out R> { R Create(A a, B b); }

/// <summary>Makes products from three arguments.</summary>
public interface IFactory<in A, in B, in C, out R> { R Create(A a, B b, C c); }

/// <summary>The part that all factories share: what their binding says about the products.</summary>
public abstract class FactoryBase
{
    FactoryBinding? binding;
    Container? container;
    object? maker;

    private protected FactoryBase() { }

    /// <summary>The maker class of the binding, when it names one.</summary>
    private protected object? Maker => maker ??= binding?.CreateMaker(container!);

    internal void Connect(FactoryBinding binding, Container container) => (this.binding, this.container) = (binding, container);

    private protected R Make<R>(params GivenValue[] arguments)
    {
        if (binding is null) throw new InvalidOperationException($"'{GetType().Name}' was not made by a container");
        return (R)binding.CreateProduct(container!, typeof(R), new(arguments));
    }
}

/// <summary>Makes products whose services come from the container; classes name it X.Factory and derive from it.</summary>
public class Factory<R> : FactoryBase, IFactory<R>
{
    public virtual R Create() => Maker is IFactory<R> maker ? maker.Create() : Make<R>();
}

/// <inheritdoc cref="Factory{R}"/>
public class Factory<A, R> : FactoryBase, IFactory<A, R>
{
    public virtual R Create(A a) => Maker is IFactory<A, R> maker ? maker.Create(a) : Make<R>(GivenValue.Of(a));
}

/// <inheritdoc cref="Factory{R}"/>
public class Factory<A, B, R> : FactoryBase, IFactory<A, B, R>
{
    public virtual R Create(A a, B b) =>
        Maker is IFactory<A, B, R> maker ? maker.Create(a, b) : Make<R>(GivenValue.Of(a), GivenValue.Of(b));
}

/// <inheritdoc cref="Factory{R}"/>
public class Factory<A, B, C, R> : FactoryBase, IFactory<A, B, C, R>
{
    public virtual R Create(A a, B b, C c) =>
        Maker is IFactory<A, B, C, R> maker ? maker.Create(a, b, c) : Make<R>(GivenValue.Of(a), GivenValue.Of(b), GivenValue.Of(c));
}
