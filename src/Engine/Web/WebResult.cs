namespace Zorvane.Engine;

/// <summary>
/// The outcome of a web request. ConnectionError means that there was no complete response, ProtocolError that its status code was 400 or
/// above.
/// </summary>
public enum WebResult { InProgress, Success, ConnectionError, ProtocolError, DataError }
