namespace Zorvane.Scripts.DebugTools;

/// <summary>Posts errors from a tester's install to the team's chat, if one is configured.</summary>
public sealed class DebugErrorSlackLogger(GameServer gameServer) : ISlackLogger, IDebugModeStatusHandler, IDisposable
{
    const double MinSecondsBetweenRepeats = 10;
    const string ErrorColor = "#FFEB04";
    const string ExceptionColor = "#FF0000";
    const string TestColor = "#00FF00";

    readonly Dictionary<string, double> lastPosted = [];

    ISlackLogger? chat;

    /// <summary>Whether the chat is available. If not, nothing is sent.</summary>
    public bool HasChat => chat is not null;

    public Task SendLog(string condition, string stacktrace, string color) =>
        chat?.SendLog(condition, stacktrace, color) ?? Task.CompletedTask;

    public Task SendPayload(FilePayload payload) => chat?.SendPayload(payload) ?? Task.CompletedTask;

    public void OnDebugModeEnabled() => TaskExtensions.RunTask(async () =>
    {
        var url = SDK.Settings.TeamChatUrl;
        var settings = (await gameServer.InitCallTask).Debug?.SlackConfig;
        if (url == "" || settings is not { Token: { Length: > 0 } token, Channel: { Length: > 0 } channel }) return;
        chat = new SlackLogger(url, token, channel);
        Log.Received += OnLogMessageReceived;
    });

    public void Dispose() => Log.Received -= OnLogMessageReceived;

    /// <summary>Posts errors to the chat. The same error is posted at most once every ten seconds.</summary>
    void OnLogMessageReceived(string condition, string stacktrace, LogType type)
    {
        if (type is not (LogType.Error or LogType.Exception)) return;
        if (lastPosted.TryGetValue(condition, out var last) && Time.RealExact - last <= MinSecondsBetweenRepeats) return;
        lastPosted[condition] = Time.RealExact;
        var color = stacktrace.Contains("TestException", StringComparison.Ordinal) ? TestColor
            : type == LogType.Exception ? ExceptionColor
            : ErrorColor;
        TaskExtensions.RunTask(() => SendLog(condition, stacktrace, color));
    }
}
