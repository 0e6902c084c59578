/*
 * Connects the log to the team's chat once debug mode is enabled. OnDebugModeEnabled waits for the
 * server's first response and needs a URL, a token and a channel from the settings. Until then,
 * the send methods return completed tasks, so callers need not check HasChat.
 */
namespace Zorvane.Scripts.DebugTools;

/// <summary>Posts errors from a tester's install to the team's chat, if one is configured.</summary>
public sealed class DebugErrorSlackLogger(GameServer gameServer) : ISlackLogger, IDebugModeStatusHandler, IDisposable
{
    const double MinSecondsBetweenRepeats = 10;
    const string ErrorColor = "#FFEB04";
    const string ExceptionColor = "#FF0000";
    const string TestColor = "#00FF00";

    /// <summary>
    /// Keyed by message alone, so the same message with another stack trace counts as a repeat.
    /// </summary>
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
        var response = await gameServer.InitCallTask;
        var settings = response.Debug?.SlackConfig;
        if (url == "" || settings is not { Token: { Length: > 0 } token, Channel: { Length: > 0 } channel }) return;

        // Set before subscribing, so that the first error received already finds a chat.
        chat = new SlackLogger(url, token, channel);
        Log.Received += OnLogMessageReceived;
    });

    public void Dispose() => Log.Received -= OnLogMessageReceived;

    /// <summary>Posts errors to the chat. The same error is posted at most once every ten seconds.</summary>
    void OnLogMessageReceived(string condition, string stacktrace, LogType type)
    {
        if (type is not (LogType.Error or LogType.Exception)) return;
        var now = Time.RealExact;
        // Skipped repeats do not restart the wait: of errors at 0, 6 and 12 seconds, the first and
        // last are posted.
        if (lastPosted.TryGetValue(condition, out var last) && now - last <= MinSecondsBetweenRepeats) return;

        lastPosted[condition] = now;
        TaskExtensions.RunTask(() => SendLog(condition, stacktrace, GetColor(stacktrace, type)));
    }

    static string GetColor(string stacktrace, LogType type)
    {
        // Checked before the type, since the test error is itself an exception. The text must
        // match the method name in GeneralDebugCategory.
        if (stacktrace.Contains("TestException", StringComparison.Ordinal)) return TestColor;
        return type == LogType.Exception ? ExceptionColor : ErrorColor;
    }
}
