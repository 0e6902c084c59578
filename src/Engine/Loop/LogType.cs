namespace Zorvane.Engine;

/// <summary>
/// The type of a log line. <c>Exception</c> stands for an unexpected exception, <c>Error</c> for a problem that the code has foreseen.
/// </summary>
public enum LogType { Error, Assert, Warning, Log, Exception }
