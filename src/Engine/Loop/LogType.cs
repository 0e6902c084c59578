namespace Zorvane.Engine;

/// <summary>
/// The severity of a log line. Exception stands for a caught exception, Error for a problem that the code detected itself.
/// </summary>
public enum LogType { Error, Assert, Warning, Log, Exception }
