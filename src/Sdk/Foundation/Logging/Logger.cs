/*
 * Filters SDK messages by comparing each method's severity with one shared static level before
 * passing them to the engine's log.
 */
namespace Corvantis;

/// <summary>
/// The order matters because the methods compare these values with &gt;=: at Warning (2), errors
/// (1) pass but Info (3) does not.
/// </summary>
public enum LogLevel { None, Error, Warning, Info, Verbose }

/// <summary>The SDK's log. Ignores messages that are more detailed than the current level allows.</summary>
public static class Logger
{
    static Logger() => Zorvane.Engine.Statics.OnReset(static () => LogLevel = LogLevel.Error);

    public static LogLevel LogLevel { get; set; } = LogLevel.Error;

    public static void LogError(string message)
    {
        if (LogLevel >= LogLevel.Error) Zorvane.Engine.Log.Error(message);
    }

    public static void LogWarning(string message)
    {
        if (LogLevel >= LogLevel.Warning) Zorvane.Engine.Log.Warning(message);
    }

    public static void Log(string message)
    {
        if (LogLevel >= LogLevel.Info) Zorvane.Engine.Log.Info(message);
    }

    public static void LogVerbose(string message)
    {
        // Written as Info, so the engine's log does not distinguish these from messages sent
        // through Log.
        if (LogLevel >= LogLevel.Verbose) Zorvane.Engine.Log.Info(message);
    }
}
