namespace Zorvane.Scripts.DebugTools;

/// <summary>Sends log entries and files to the team's chat.</summary>
public interface ISlackLogger
{
    /// <param name="color">The colour of the message, as "#RRGGBB".</param>
    Task SendLog(string condition, string stacktrace, string color);
    Task SendPayload(FilePayload payload);
}
