using System.Collections;
using System.Globalization;

namespace Corvantis.Analytics;

/// <summary>
/// Divides the use of the application into numbered sessions, across starts of the program: only an absence of more than five minutes
/// ends one.
/// </summary>
public sealed class AnalyticsSessionHelper : ComponentSingleton<AnalyticsSessionHelper>
{
    const int SessionTimeout = 300, MostSessionsReported = 4;
    const string
        NumberKey = "QRV_SessionNumber", StartKey = "QRV_SessionStartTime", EndKey = "QRV_SessionEndTime",
        BreaksKey = "QRV_Session_TotalBreakLength",
        LifetimeKey = "QRV_Session_LifetimeSessionLength", LifetimeBreaksKey = "QRV_Session_LifetimeBreakLength";

    public static int SessionNumber => Prefs.GetInt(NumberKey);

    static Analytics Analytics => SDK.Analytics;
    static DateTime StartTime => PrefsEx.GetDateTime(StartKey, Time.Utc);
    static DateTime EndTime => PrefsEx.GetDateTime(EndKey, Time.Utc);
    /// <summary>A clock that was put back ends a session as one that was put forward does: no length is measured by two clocks.</summary>
    static float SecondsAway => (float)(Time.Utc - EndTime).Duration().TotalSeconds;

    /// <summary>Seconds since the session began.</summary>
    public static float GetSessionLength(bool includeBackgroundTime) =>
        (float)(Time.Utc - StartTime).TotalSeconds - (includeBackgroundTime ? 0 : Prefs.GetFloat(BreaksKey));

    /// <summary>The same for all sessions together.</summary>
    public static float GetLifetimeSessionLength(bool includeBackgroundTime) =>
        Prefs.GetFloat(LifetimeKey) + GetSessionLength(includeBackgroundTime)
        - (includeBackgroundTime ? 0 : Prefs.GetFloat(LifetimeBreaksKey));

    /// <summary>Goes on with the session after a short absence, and begins the next one after a long one.</summary>
    public void CheckForSessionRestart(bool freshStart)
    {
        var state = freshStart ? "fresh" : "background";
        if (Prefs.Has(EndKey))
        {
            if (SecondsAway is <= SessionTimeout and var away)
            {
                LogEvent(AnalyticEvents.SessionResume, new() { ["state"] = state, ["break_length"] = Text(away) });
                Prefs.SetFloat(BreaksKey, Prefs.GetFloat(BreaksKey) + away);
                StampEnd();
                Analytics.RaiseSessionResumed();
                return;
            }
            EndSession();
        }
        StartSession(state);
    }

    /// <summary>Before all others that hear of it: what they tell belongs to the session that the player came back to.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        SDK.LifecycleHelper!.OnApplicationPauseEvent += (paused, _) =>
        {
            if (!paused) CheckForSessionRestart(freshStart: false);
        };
    }

    protected override void OnFirstFrame() => Run(FollowTime());

    /// <summary>
    /// The end lies never more than a second before the moment in which the player really leaves. A computer that went to sleep says
    /// nothing of it: the time is missing afterwards.
    /// </summary>
    IEnumerator FollowTime()
    {
        while (true)
        {
            yield return Wait.RealSeconds(1);
            if (SecondsAway > SessionTimeout) CheckForSessionRestart(freshStart: false);
            else StampEnd();
        }
    }

    static void StampEnd() => PrefsEx.SetDateTime(EndKey, Time.Utc);

    /// <summary>It ended when the player left.</summary>
    static void EndSession()
    {
        var (end, breaks) = (EndTime, Prefs.GetFloat(BreaksKey));
        var length = end - StartTime;
        Prefs.SetFloat(LifetimeKey, Prefs.GetFloat(LifetimeKey) + (float)length.TotalSeconds);
        Prefs.SetFloat(LifetimeBreaksKey, Prefs.GetFloat(LifetimeBreaksKey) + breaks);
        LogEvent(AnalyticEvents.SessionEnd, new()
        {
            ["count"] = Text(SessionNumber),
            ["time"] = Text(length.TotalMilliseconds),
            ["session_length"] = Text(length.TotalSeconds - breaks),
        }, end);
        Analytics.RaiseSessionEnded();
    }

    static void StartSession(string state)
    {
        Prefs.SetInt(NumberKey, SessionNumber + 1);
        PrefsEx.SetDateTime(StartKey, Time.Utc);
        Prefs.SetFloat(BreaksKey, 0);
        StampEnd();
        Storage.Session.DeleteAll();
        var memory = MemoryPlugin.GetMemoryInfo();
        LogEvent(AnalyticEvents.SessionStart, new()
        {
            ["state"] = state,
            ["count"] = Text(SessionNumber),
            ["memory_total"] = $"{memory.TotalMemoryMb}",
            ["memory_available"] = $"{memory.AvailableMemoryMb}",
            ["memory_is_low"] = $"{memory.IsLowMemory}",
        });
        if (SessionNumber <= MostSessionsReported) Analytics.LogEvent($"SessionStart_{SessionNumber}");
        Analytics.RaiseSessionStarted();
    }

    static void LogEvent(string name, Dictionary<string, string?> payload, DateTime? timestamp = null) => Analytics.LogEvent(new Event
    {
        Name = name, ArgumentType = "count", ArgumentValue = Text(SessionNumber),
        Subgame = Analytics.Subgame, ScreenName = Analytics.LastShownScreenName, PayloadString = payload,
    }, timestamp);

    static string Text(double number) => number.ToString(CultureInfo.InvariantCulture);
}
