using System.Text;

namespace Zorvane.Engine;

/// <summary>A request for a service.</summary>
/// <param name="Container">
/// The container that holds the binding, or the one that was asked if the binding is not found yet.
/// </param>
/// <param name="Contract">The type of the requested service.</param>
/// <param name="Into">The class that the service is injected into, or null if it was requested directly.</param>
/// <param name="Outer">
/// The request that caused <paramref name="Into"/> to be created, or null if there was none.
/// </param>
public sealed record Request(Container Container, Type Contract, Type? Into, Request? Outer)
{
    internal Request For(Type contract) => this with { Contract = contract };

    public override string ToString()
    {
        var text = new StringBuilder($"'{Contract.Name}'");
        for (var r = this; r is not null; r = r.Outer)
        {
            if (r.Into is not null) text.Append($", needed by '{r.Into.Name}'");
        }
        return text.ToString();
    }
}
