using System.Collections;
using System.Globalization;

namespace Corvantis.Analytics;

/// <summary>
/// Tracks the player's sessions, which are numbered. A session can span several launches. It ends when the player has
/// been away for more than five minutes.
/// </summary>
public sealed class AnalyticsSessionHelper : ComponentSingleton<AnalyticsSessionHelper>
{
    const int SessionTimeout = 300;
    const int MaxReportedSessions = 4;
    const string NumberKey = "QRV_SessionNumber";
    const string StartKey = "QRV_SessionStartTime";
    const string EndKey = "QRV_SessionEndTime";
    const string BreaksKey = "QRV_Session_TotalBreakLength";
    const string LifetimeKey = "QRV_Session_LifetimeSessionLength";
    const string LifetimeBreaksKey = "QRV_Session_LifetimeBreakLength";

    public static int SessionNumber => Prefs.GetInt(NumberKey);

    static Analytics Analytics => SDK.Analytics;
    static DateTime StartTime => PrefsEx.GetDateTime(StartKey, Time.Utc);
    static DateTime EndTime => PrefsEx.GetDateTime(EndKey, Time.Utc);

    /// <summary>
    /// Seconds since the session's end time was last updated. Uses the absolute difference, so that a large change of
    /// the clock in either direction ends the session instead of distorting its length.
    /// </summary>
    static float SecondsAway => (float)(Time.Utc - EndTime).Duration().TotalSeconds;

    /// <summary>Returns the length of the current session in seconds.</summary>
    public static float GetSessionLength(bool includeBackgroundTime)
    {
        var length = (float)(Time.Utc - StartTime).TotalSeconds;
        return includeBackgroundTime ? length : length - Prefs.GetFloat(BreaksKey);
    }

    /// <summary>Returns the total length of all sessions in seconds, including the current one.</summary>
    public static float GetLifetimeSessionLength(bool includeBackgroundTime)
    {
        var length = Prefs.GetFloat(LifetimeKey) + GetSessionLength(includeBackgroundTime);
        return includeBackgroundTime ? length : length - Prefs.GetFloat(LifetimeBreaksKey);
    }

    /// <summary>Resumes the last session after a short absence; otherwise starts a new one.</summary>
    public void CheckForSessionRestart(bool freshStart)
    {
        var state = freshStart ? "fresh" : "background";
        if (Prefs.Has(EndKey))
        {
            var secondsAway = SecondsAway;
            if (secondsAway <= SessionTimeout)
            {
                ResumeSession(state, secondsAway);
                return;
            }
            EndSession();
        }
        StartSession(state);
    }

    /// <summary>
    /// Subscribes before all other listeners, so that events they log when the game resumes belong to the right
    /// session.
    /// </summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        SDK.LifecycleHelper!.OnApplicationPauseEvent += (paused, _) =>
        {
            if (!paused) CheckForSessionRestart(freshStart: false);
        };
    }

    protected override void OnFirstFrame() => Run(TrackEndTime());

    /// <summary>
    /// Updates the session's end time every second. Starts a new session if the clock has jumped by more than five
    /// minutes, usually because the computer was asleep.
    /// </summary>
    IEnumerator TrackEndTime()
    {
        while (true)
        {
            yield return Wait.RealSeconds(1);
            if (SecondsAway > SessionTimeout) CheckForSessionRestart(freshStart: false);
            else SaveEndTime();
        }
    }

    static void SaveEndTime() => PrefsEx.SetDateTime(EndKey, Time.Utc);

    static void ResumeSession(string state, float secondsAway)
    {
        LogEvent(AnalyticEvents.SessionResume, new() { ["state"] = state, ["break_length"] = Text(secondsAway) });
        Prefs.SetFloat(BreaksKey, Prefs.GetFloat(BreaksKey) + secondsAway);
        SaveEndTime();
        Analytics.RaiseSessionResumed();
    }

    /// <summary>Ends the session at the last saved end time.</summary>
    static void EndSession()
    {
        var end = EndTime;
        var breaks = Prefs.GetFloat(BreaksKey);
        var length = end - StartTime;
        Prefs.SetFloat(LifetimeKey, Prefs.GetFloat(LifetimeKey) + (float)length.TotalSeconds);
        Prefs.SetFloat(LifetimeBreaksKey, Prefs.GetFloat(LifetimeBreaksKey) + breaks);

        var payload = new Dictionary<string, string?>
        {
            ["count"] = Text(SessionNumber),
            ["time"] = Text(length.TotalMilliseconds),
            ["session_length"] = Text(length.TotalSeconds - breaks),
        };
        LogEvent(AnalyticEvents.SessionEnd, payload, timestamp: end);
        Analytics.RaiseSessionEnded();
    }

    static void StartSession(string state)
    {
        Prefs.SetInt(NumberKey, SessionNumber + 1);
        PrefsEx.SetDateTime(StartKey, Time.Utc);
        Prefs.SetFloat(BreaksKey, 0);
        SaveEndTime();

        var memory = MemoryPlugin.GetMemoryInfo();
        LogEvent(AnalyticEvents.SessionStart, new()
        {
            ["state"] = state,
            ["count"] = Text(SessionNumber),
            ["memory_total"] = $"{memory.TotalMemoryMb}",
            ["memory_available"] = $"{memory.AvailableMemoryMb}",
            ["memory_is_low"] = $"{memory.IsLowMemory}",
        });
        Analytics.RaiseSessionStarted();
        if (SessionNumber <= MaxReportedSessions) Analytics.LogEvent($"SessionStart_{SessionNumber}");

        // Last and guarded, because this fails while another program has locked a file of the previous session.
        Log.Guard(Storage.Session.DeleteAll);
    }

    static void LogEvent(string name, Dictionary<string, string?> payload, DateTime? timestamp = null)
    {
        var e = new Event
        {
            Name = name,
            ArgumentType = "count",
            ArgumentValue = Text(SessionNumber),
            Subgame = Analytics.Subgame,
            ScreenName = Analytics.LastShownScreenName,
            PayloadString = payload,
        };
        Analytics.LogEvent(e, timestamp);
    }

    static string Text(double number) => number.ToString(CultureInfo.InvariantCulture);
}
