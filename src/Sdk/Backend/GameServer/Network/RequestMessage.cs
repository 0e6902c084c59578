using Newtonsoft.Json;

namespace Corvantis.Network;

/// <summary>The base of every request body. Only members with a JSON name travel; one without a value travels as null.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class RequestMessage
{
    public virtual bool Signed => false;
}
