namespace Zorvane.Engine;

/// <summary>Says how a factory makes its products: without more, as new instances of the product's class.</summary>
public sealed class FactoryBinding
{
    readonly Registration registration;
    Component? template;
    Func<Request, SceneObject?>? parent;
    Type? maker;

    internal FactoryBinding(Registration registration)
    {
        this.registration = registration;
        registration.IsSingle = true;
        registration.Make = request =>
        {
            var factory = (FactoryBase)request.Container.Create(registration.Class, GivenValues.None, request);
            factory.Connect(this, request.Container);
            return factory;
        };
    }

    /// <summary>The factory can also be asked for under this interface.</summary>
    public FactoryBinding As<TInterface>()
    {
        registration.AddContract(typeof(TInterface));
        return this;
    }

    /// <summary>Products are injected copies of a template.</summary>
    public FactoryBinding FromTemplate(Component template, Func<Request, SceneObject?>? parent = null)
    {
        this.template = template;
        this.parent = parent;
        return this;
    }

    /// <summary>Products come from a class of their own, an <c>IFactory</c> with the same arguments.</summary>
    public FactoryBinding MadeBy<TMaker>()
    {
        maker = typeof(TMaker);
        return this;
    }

    internal object? CreateMaker(Container container) => maker is null ? null : container.Create(maker, GivenValues.None, null);

    internal object CreateProduct(Container container, Type product, GivenValues arguments)
    {
        var request = new Request(container, product, registration.Class, null);
        return template is null
            ? container.Create(product, arguments, request)
            : container.Copy(template, parent?.Invoke(request), arguments);
    }
}
