namespace Zorvane.Engine;

/// <summary>
/// The outcome of a web request. ConnectionError means that there was no complete response, ProtocolError that the server responded with a
/// status code of 400 or above, and DataError that the response was too large, invalid or could not be saved.
/// </summary>
public enum WebResult { InProgress, Success, ConnectionError, ProtocolError, DataError }
