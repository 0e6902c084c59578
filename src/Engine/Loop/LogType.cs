namespace Zorvane.Engine;

/// <summary>How bad a line of the log is. An exception is one that was caught; an error is what the code itself found.</summary>
public enum LogType { Error, Assert, Warning, Log, Exception }
