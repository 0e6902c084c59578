namespace Zorvane.Scripts.Managers;

/// <summary>Ranks classic game scores against those of all players, using a table from the game server.</summary>
public sealed class PercentilesManager(GameServer gameServer, IAnalytics analytics)
{
    /// <summary>The key under which the server provides both the settings and the URL of the table.</summary>
    const string ConfigName = "percentile_config";

    readonly CsvConfigLoadJob configLoadJob = new(ConfigName);

    PercentilesData? data;

    public PercentilesConfig Config { get; set; } = new();

    public void Initialize()
    {
        LoadConfig();
        LoadTable();
        gameServer.RegisterInitCallHandler(OnGameServerInitCall);
    }

    /// <summary>Returns false if the score does not reach any percentile or the table is unavailable.</summary>
    public bool TryGetPercentileForScore(ScoreInfo.ScoreType type, long score, out float percentile)
    {
        if (data is not null) return data.TryGetPercentileForScore(type, score, out percentile);

        percentile = 0;
        return false;
    }

    /// <summary>Finds the percentile of the player's best score in a period.</summary>
    public bool TryGetPercentileForAchievedScore(ScoreInfo.ScoreType type, out float percentile) =>
        TryGetPercentileForScore(type, SavesManager.StatsInfo.Value.GetScoreValueByType(type), out percentile);

    public bool IsPercentileVisible(ScoreInfo.ScoreType type)
    {
        if (Config.StatTypesVisible is not { } visible) return false;

        return type switch
        {
            ScoreInfo.ScoreType.Today => visible.Today,
            ScoreInfo.ScoreType.ThisWeek => visible.Week,
            ScoreInfo.ScoreType.ThisMonth => visible.Month,
            ScoreInfo.ScoreType.ThisYear => visible.Year,
            ScoreInfo.ScoreType.AllTime => visible.AllTime,
            _ => throw NoPeriod(type),
        };
    }

    /// <summary>Logs that the player opened a period's percentile badge in the lobby.</summary>
    public void PushStatPercentileOpenedAnalytics(ScoreInfo.ScoreType type)
    {
        var payload = new Dictionary<string, object?> { ["payload-percentile_badge_type"] = BadgeName(type) };
        analytics.LogScreenInteraction(
            "percentile_badge", ScreenNames.LobbyScreen, ZorvaneAnalytics.GameTypeNone, payload);
    }

    static string BadgeName(ScoreInfo.ScoreType type) => type switch
    {
        ScoreInfo.ScoreType.Today => "today",
        ScoreInfo.ScoreType.ThisWeek => "this_week",
        ScoreInfo.ScoreType.ThisMonth => "this_month",
        ScoreInfo.ScoreType.ThisYear => "this_year",
        ScoreInfo.ScoreType.AllTime => "all_time",
        _ => throw NoPeriod(type),
    };

    static ArgumentOutOfRangeException NoPeriod(ScoreInfo.ScoreType type) =>
        new(nameof(type), type, "This score type has no percentiles");

    void OnGameServerInitCall(InitCallResponse response) => TaskExtensions.RunTask(async () =>
    {
        LoadConfig();
        if (response.ConfigUrl(ConfigName) is not { Length: > 0 } url) return;

        await configLoadJob.FetchData(url);
        if (configLoadJob.HasCachedFile()) LoadTable();
    });

    void LoadConfig() => Config = SDK.RemoteConfig.GetObject<PercentilesConfig>(ConfigName) ?? new();

    void LoadTable() => data = configLoadJob.Read(static path => new PercentilesData(new CsvParser(path)));
}
