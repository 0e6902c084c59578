namespace Corvantis.Network;

/// <summary>Adds the request's path to the log when a response cannot be deserialized.</summary>
public sealed class ServerResponseDeserializationException(string path, Exception inner) : Exception(inner.Message, inner)
{
    public override string StackTrace { get; } = $"{path}\n{inner.GetType().Name}\n{inner.StackTrace}";
}
