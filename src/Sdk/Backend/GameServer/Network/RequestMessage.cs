using Newtonsoft.Json;

namespace Corvantis.Network;

/// <summary>
/// Base class for requests. Only members with a <see cref="JsonPropertyAttribute"/> are serialized, including null
/// values.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class RequestMessage
{
    public virtual bool Signed => false;
}
