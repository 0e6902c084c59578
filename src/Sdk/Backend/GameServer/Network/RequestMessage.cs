using Newtonsoft.Json;

namespace Corvantis.Network;

/// <summary>Base class for request bodies. Only members with a JSON name are serialized, even if they are null.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class RequestMessage
{
    public virtual bool Signed => false;
}
