namespace Zorvane.Engine;

/// <summary>
/// The type of a log line. <c>Exception</c> stands for a caught exception, <c>Error</c> for a problem that the code detected itself.
/// </summary>
public enum LogType { Error, Assert, Warning, Log, Exception }
