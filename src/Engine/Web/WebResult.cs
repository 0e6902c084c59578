namespace Zorvane.Engine;

/// <summary>
/// The outcome of a web request. ConnectionError means that sending or receiving failed, ProtocolError that the server
/// responded with a status code of 400 or above, and DataError that the data was too large or invalid, or could not be
/// saved.
/// </summary>
public enum WebResult { InProgress, Success, ConnectionError, ProtocolError, DataError }
