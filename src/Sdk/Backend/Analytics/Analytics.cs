using System.Globalization;

namespace Corvantis.Analytics;

/// <summary>Takes every event of the system and hands it to the trackers.</summary>
public partial class Analytics
{
    const string GameRoundIdKey = "QRV_Analytics_GameRoundId", GameRoundEntry = "game_round_id";

    static readonly IReadOnlyDictionary<string, object?> emptyPayload = new Dictionary<string, object?>();

    readonly List<AnalyticsTracker> trackers = [];

    /// <summary>The kind of game that is being played; events carry it unless they name another.</summary>
    public string? GameType { get; set; }
    public string? Subgame { get; set; }
    public string LastShownScreenName { get; private set; } = ScreenNames.AppStart;

    /// <summary>The same for all events from the start of a game to its end, across starts of the program; else empty.</summary>
    public string GameRoundId
    {
        get => Prefs.GetString(GameRoundIdKey);
        private set
        {
            Prefs.SetString(GameRoundIdKey, value);
            Prefs.SaveSoon();
        }
    }

    /// <summary>The player's sessions, see <see cref="AnalyticsSessionHelper"/>.</summary>
    public event Action? SessionStarted, SessionEnded, SessionResumed;

    /// <summary>Starts the trackers, then goes on with the last session or begins another one.</summary>
    public void Init()
    {
        foreach (var tracker in SetupTrackerList())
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
        SDK.SceneObject!.Add<AnalyticsSessionHelper>().CheckForSessionRestart(freshStart: true);
    }

    /// <summary>The places that events go to, in this order.</summary>
    protected virtual List<AnalyticsTracker> SetupTrackerList() =>
        [new CorvantisAnalyticsTracker(), new AppAnalyticsTracker(), new AttributionAnalyticsTracker()];

    internal void RaiseSessionStarted() => SessionStarted.SafeInvoke();
    internal void RaiseSessionEnded() => SessionEnded.SafeInvoke();
    internal void RaiseSessionResumed() => SessionResumed.SafeInvoke();

    /// <summary>Names the screen from which the next one is opened.</summary>
    public void SetScreenSource(string source) => LastShownScreenName = source;

    /// <summary>Records an event as it is; one that happened earlier tells when.</summary>
    public void LogEvent(Event e, DateTime? timestamp = null)
    {
        e = InGameRound(e);
        foreach (var tracker in trackers) tracker.LogEvent(e, timestamp);
    }

    public void LogScreenShown(Event shown)
    {
        LastShownScreenName = shown.ScreenName ?? LastShownScreenName;
        LogEvent(shown with { Name = AnalyticEvents.ScreenShown });
    }

    /// <summary>Tells the trackers a fact about the player.</summary>
    public void SetUserProperty(string key, string? value)
    {
        foreach (var tracker in trackers) tracker.SetUserProperty(key, value);
    }

    public void LogAppStartTime(long native, long engine, long system, bool first) =>
        LogEvent(first ? AnalyticEvents.AppStartTimeFirst : AnalyticEvents.AppStartTime, new Dictionary<string, string?>
        {
            ["time"] = native.ToString(CultureInfo.InvariantCulture),
            ["engine"] = engine.ToString(CultureInfo.InvariantCulture),
            ["sysctl"] = system.ToString(CultureInfo.InvariantCulture),
        });

    public void LogIfAppFirstStartup()
    {
        if (SDK.Stats.FirstStartup) LogEvent(AnalyticEvents.AppFirstOpen);
    }

    /// <summary>Tells on the first start whether the player may be followed across applications.</summary>
    public void LogAdTrackingStatus() => TaskExtensions.RunTask(async () =>
    {
        if (!SDK.Stats.FirstStartup) return;
        var id = await IDFAHelper.GetAsync();
        LogEvent(string.IsNullOrEmpty(id) || id == Guid.Empty.ToString() ? AnalyticEvents.AdTrackingOff : AnalyticEvents.AdTrackingOn);
    });

    public void LogIfAppUpdated()
    {
        if (SDK.Stats.PrevAppVersion is not { } from || from == App.Version) return;
        LogEvent(AnalyticEvents.AppUpdate, "to", App.Version, GameType, ScreenNames.AppStart,
            new Dictionary<string, string?> { ["from"] = from, ["to"] = App.Version });
    }

    Event InGameRound(Event e)
    {
        if (e.Name == AnalyticEvents.GameStart) GameRoundId = Guid.NewGuid().ToString();
        var round = GameRoundId;
        if (round == "") return e;
        if (e.Name == AnalyticEvents.GameEnded) GameRoundId = "";
        // In maps of their own, for the caller may use its map again.
        return e is { PayloadObject: null, PayloadString: { } texts }
            ? e with { PayloadString = new Dictionary<string, string?>(texts) { [GameRoundEntry] = round } }
            : e with { PayloadObject = new Dictionary<string, object?>(e.PayloadObject ?? emptyPayload) { [GameRoundEntry] = round } };
    }
}
