using System.Text;

namespace Zorvane.Engine;

/// <summary>
/// Who asks for what: the container that holds the binding, the contract, the class it goes into, and the request that made this class.
/// </summary>
public sealed record Request(Container Container, Type Contract, Type? Into, Request? Outer)
{
    /// <summary>The object that receives the service, when it exists already.</summary>
    internal object? Target { get; init; }

    internal Request For(Type contract) => this with { Contract = contract };

    /// <summary>For a service that outlives this request: it holds on to no object for which others asked before.</summary>
    internal Request ForLater(Type contract) => this with { Contract = contract, Outer = Outer?.WithoutTarget() };

    Request WithoutTarget() => this with { Target = null, Outer = Outer?.WithoutTarget() };

    public override string ToString()
    {
        var text = new StringBuilder($"'{Contract.Name}'");
        for (var r = this; r is not null; r = r.Outer)
            if (r.Into is not null) text.Append($", needed by '{r.Into.Name}'");
        return text.ToString();
    }
}
