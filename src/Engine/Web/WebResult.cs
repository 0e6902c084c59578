namespace Zorvane.Engine;

/// <summary>How a web request ended: connection errors come without a whole answer, protocol errors with a code of 400 and above.</summary>
public enum WebResult { InProgress, Success, ConnectionError, ProtocolError, DataError }
