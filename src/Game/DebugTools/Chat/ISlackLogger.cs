namespace Zorvane.Scripts.DebugTools;

/// <summary>Tells the team of an install.</summary>
public interface ISlackLogger
{
    /// <param name="color">As "#RRGGBB".</param>
    Task SendLog(string condition, string stacktrace, string color);
    Task SendPayload(FilePayload payload);
}
