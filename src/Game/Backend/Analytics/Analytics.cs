/*
 * Writes events to the log and tells subscribers when a session starts, ends or resumes. The
 * shorter LogEvent overloads and the helpers for screens, start times, first starts and version
 * changes end in the virtual LogEvent that takes an Event, so an override of that one sees them
 * all. The last shown screen and the game type are kept here between calls.
 */
using System.Globalization;

namespace Corvantis.Analytics;

/// <summary>Records events.</summary>
public class Analytics
{
    public string LastShownScreenName { get; set; } = "App_Start";
    /// <summary>The kind of game that is being played; events carry it unless they name another.</summary>
    public string? GameType { get; set; }
    public string? Subgame { get; set; }

    /// <summary>The player's sessions, see <see cref="AnalyticsSessionHelper"/>.</summary>
    public event Action? SessionStarted, SessionEnded, SessionResumed;

    /// <summary>Goes on with the last session or begins another one.</summary>
    public void Init() => SDK.SceneObject!.Add<AnalyticsSessionHelper>().CheckForSessionRestart(freshStart: true);

    /// <summary>
    /// An event can only be raised inside the class that declares it, so these three let other code
    /// of the assembly do it.
    /// </summary>
    internal void RaiseSessionStarted() => SessionStarted.SafeInvoke();
    internal void RaiseSessionEnded() => SessionEnded.SafeInvoke();
    internal void RaiseSessionResumed() => SessionResumed.SafeInvoke();

    /// <summary>
    /// Fills in the current GameType. The overloads below log the game type just as they are given
    /// it, so null there leaves it out of the line.
    /// </summary>
    public void LogEvent(string eventName, IReadOnlyDictionary<string, string?>? payload = null) =>
        LogEvent(eventName, null, null, GameType, null, payload);

    public void LogEvent(string eventName, string? argumentType, string? argumentValue, string? gameType, string? screenName,
        IReadOnlyDictionary<string, string?>? payload) => LogEvent(new Event
        {
            Name = eventName, ArgumentType = argumentType, ArgumentValue = argumentValue,
            GameType = gameType, ScreenName = screenName, Payload = payload,
        });

    /// <summary>Records an event as it is; one that happened earlier tells when.</summary>
    public virtual void LogEvent(Event e, DateTime? timestamp = null)
    {
        if (Logger.LogLevel < LogLevel.Info) return;
        // PayloadObject wins if both payloads are set. With neither, this stays null and is
        // filtered out below, as is a missing timestamp, which formats to an empty text.
        var payload = ((object?)e.PayloadObject ?? e.Payload) is { } data ? JSON.Serialize(data) : null;
        string?[] words = [e.Name, e.ArgumentType, e.ArgumentValue, e.GameType, e.ScreenName, payload, $"{timestamp:O}"];
        Logger.Log($"[QRVSDK][Analytics] {string.Join(' ', words.Where(static word => !string.IsNullOrEmpty(word)))}");
    }

    public void LogScreenShown(Event shown)
    {
        // An event without a screen name leaves the remembered one as it was. The record is copied
        // for the default name, so the caller's event does not change.
        LastShownScreenName = shown.ScreenName ?? LastShownScreenName;
        LogEvent(shown with { Name = shown.Name ?? "Screen_Shown" });
    }

    public void LogAppStartTime(long native, long engine, long system, bool first) =>
        LogEvent(first ? "App_Start_Time_First" : "App_Start_Time", new Dictionary<string, string?>
        {
            ["native"] = native.ToString(CultureInfo.InvariantCulture),
            ["engine"] = engine.ToString(CultureInfo.InvariantCulture),
            ["system"] = system.ToString(CultureInfo.InvariantCulture),
        });

    public void LogIfAppFirstStartup()
    {
        if (SDK.Stats.FirstStartup) LogEvent("App_First_Open");
    }

    /// <summary>Tells on the first start whether the player may be followed across applications.</summary>
    public async void LogAdTrackingStatus()
    {
        if (SDK.Stats.FirstStartup) LogEvent(await IDFAHelper.GetAsync() == Guid.Empty.ToString() ? "LAT" : "NOT_LAT");
    }

    public void LogIfAppUpdated()
    {
        // No earlier version means there is nothing to compare. Going from 1.4 to 1.5 logs the
        // argument "to" with 1.5, and both versions in the payload.
        if (SDK.Stats.PrevAppVersion is not { } from || from == App.Version) return;
        LogEvent("App_Update", "to", App.Version, null, "App_Start",
            new Dictionary<string, string?> { ["from"] = from, ["to"] = App.Version });
    }
}
