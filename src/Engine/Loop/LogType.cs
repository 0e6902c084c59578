namespace Zorvane.Engine;

/// <summary>The type of a log line. <c>Log</c> stands for plain information.</summary>
public enum LogType { Error, Assert, Warning, Log, Exception }
