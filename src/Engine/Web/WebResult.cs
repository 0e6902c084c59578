namespace Zorvane.Engine;

/// <summary>
/// The outcome of a web request. ConnectionError means that there was no complete response, ProtocolError that the server responded with a
/// status code of 400 or above.
/// </summary>
public enum WebResult { InProgress, Success, ConnectionError, ProtocolError, DataError }
