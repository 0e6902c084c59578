namespace Corvantis.Network;

/// <summary>
/// Wraps the exception thrown when a response cannot be deserialized, so that the request's path is logged as well.
/// </summary>
public sealed class ServerResponseDeserializationException(string path, Exception inner)
    : Exception(inner.Message, inner)
{
    public override string StackTrace { get; } = $"{path}\n{inner.GetType().Name}\n{inner.StackTrace}";
}
