using System.Text;

namespace Zorvane.Engine;

/// <summary>
/// A request for a service: the container that holds the binding, the contract, the class that needs the service, and the request for which
/// that class is being created.
/// </summary>
public sealed record Request(Container Container, Type Contract, Type? Into, Request? Outer)
{
    internal Request For(Type contract) => this with { Contract = contract };

    public override string ToString()
    {
        var text = new StringBuilder($"'{Contract.Name}'");
        for (var r = this; r is not null; r = r.Outer)
            if (r.Into is not null) text.Append($", needed by '{r.Into.Name}'");
        return text.ToString();
    }
}
