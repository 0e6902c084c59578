namespace Corvantis.Network;

/// <summary>Tells in the log which path gave an answer that could not be read.</summary>
public sealed class ServerResponseDeserializationException(string path, Exception inner) : Exception(inner.Message, inner)
{
    public override string StackTrace { get; } = $"{path}\n{inner.GetType().Name}\n{inner.StackTrace}";
}
