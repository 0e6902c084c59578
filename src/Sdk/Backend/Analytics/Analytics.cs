using System.Globalization;

namespace Corvantis.Analytics;

/// <summary>Forwards analytics events to all trackers.</summary>
public partial class Analytics
{
    const string GameRoundIdKey = "QRV_Analytics_GameRoundId";
    const string GameRoundEntry = "game_round_id";

    static readonly IReadOnlyDictionary<string, object?> emptyPayload = new Dictionary<string, object?>();

    readonly List<AnalyticsTracker> trackers = [];

    /// <summary>The type of game being played, such as "Journey". May be null or empty.</summary>
    public string? GameType { get; set; }
    public string? Subgame { get; set; }
    public string LastShownScreenName { get; private set; } = ScreenNames.AppStart;

    /// <summary>
    /// The id of the current game round; empty between rounds. Attached to all events of the round, even across
    /// launches.
    /// </summary>
    public string GameRoundId
    {
        get => Prefs.GetString(GameRoundIdKey);
        private set
        {
            Prefs.SetString(GameRoundIdKey, value);
            Prefs.SaveSoon();
        }
    }

    /// <summary>Raised by <see cref="AnalyticsSessionHelper"/> when a session starts.</summary>
    public event Action? SessionStarted;
    /// <summary>Raised by <see cref="AnalyticsSessionHelper"/> when a session ends.</summary>
    public event Action? SessionEnded;
    /// <summary>Raised by <see cref="AnalyticsSessionHelper"/> when a session resumes.</summary>
    public event Action? SessionResumed;

    /// <summary>Initialises the trackers, then resumes the last session or starts a new one.</summary>
    public void Init()
    {
        foreach (var tracker in SetupTrackerList())
        {
            try
            {
                tracker.Init();
                trackers.Add(tracker);
            }
            catch (Exception e)
            {
                Logger.LogError($"[QRVSDK][Analytics] Exception during {tracker.GetType().Name} initialization");
                Log.Exception(e);
            }
        }

        SDK.SceneObject!.Add<AnalyticsSessionHelper>().CheckForSessionRestart(freshStart: true);
    }

    /// <summary>Creates the trackers, in the order in which they receive events.</summary>
    protected virtual List<AnalyticsTracker> SetupTrackerList() =>
        [new CorvantisAnalyticsTracker(), new AppAnalyticsTracker(), new AttributionAnalyticsTracker()];

    internal void RaiseSessionStarted() => SessionStarted.SafeInvoke();
    internal void RaiseSessionEnded() => SessionEnded.SafeInvoke();
    internal void RaiseSessionResumed() => SessionResumed.SafeInvoke();

    /// <summary>Sets <see cref="LastShownScreenName"/> without logging an event.</summary>
    public void SetScreenSource(string source) => LastShownScreenName = source;

    /// <summary>Logs an event. <paramref name="timestamp"/> is the time when it happened; null means now.</summary>
    public void LogEvent(Event e, DateTime? timestamp = null)
    {
        e = TrackGameRound(e);
        foreach (var tracker in trackers) tracker.LogEvent(e, timestamp);
    }

    public void LogScreenShown(Event shown)
    {
        LastShownScreenName = shown.ScreenName ?? LastShownScreenName;
        LogEvent(shown with { Name = AnalyticEvents.ScreenShown });
    }

    /// <summary>Passes a user property to all trackers.</summary>
    public void SetUserProperty(string key, string? value)
    {
        foreach (var tracker in trackers) tracker.SetUserProperty(key, value);
    }

    public void LogAppStartTime(long native, long engine, long system, bool first)
    {
        var name = first ? AnalyticEvents.AppStartTimeFirst : AnalyticEvents.AppStartTime;
        var payload = new Dictionary<string, string?>
        {
            ["time"] = native.ToString(CultureInfo.InvariantCulture),
            ["engine"] = engine.ToString(CultureInfo.InvariantCulture),
            ["sysctl"] = system.ToString(CultureInfo.InvariantCulture),
        };
        LogEvent(name, payload);
    }

    public void LogIfAppFirstStartup()
    {
        if (SDK.Stats.FirstStartup) LogEvent(AnalyticEvents.AppFirstOpen);
    }

    /// <summary>On the first launch, logs whether the device allows ad tracking.</summary>
    public void LogAdTrackingStatus() => TaskExtensions.RunTask(async () =>
    {
        if (!SDK.Stats.FirstStartup) return;

        var id = await IDFAHelper.GetAsync();
        var isOff = string.IsNullOrEmpty(id) || id == Guid.Empty.ToString();
        LogEvent(isOff ? AnalyticEvents.AdTrackingOff : AnalyticEvents.AdTrackingOn);
    });

    public void LogIfAppUpdated()
    {
        var from = SDK.Stats.PrevAppVersion;
        if (from is null || from == App.Version) return;

        LogEvent(
            AnalyticEvents.AppUpdate,
            argumentType: "to",
            argumentValue: App.Version,
            GameType,
            ScreenNames.AppStart,
            new Dictionary<string, string?> { ["from"] = from, ["to"] = App.Version });
    }

    Event TrackGameRound(Event e)
    {
        if (e.Name == AnalyticEvents.GameStart) GameRoundId = Guid.NewGuid().ToString();
        var round = GameRoundId;
        if (round == "") return e;

        if (e.Name == AnalyticEvents.GameEnded) GameRoundId = "";

        // Copy the payload, because the caller may reuse its dictionary.
        if (e is { PayloadObject: null, PayloadString: { } texts })
        {
            return e with { PayloadString = new Dictionary<string, string?>(texts) { [GameRoundEntry] = round } };
        }
        var payload = new Dictionary<string, object?>(e.PayloadObject ?? emptyPayload) { [GameRoundEntry] = round };
        return e with { PayloadObject = payload };
    }
}
