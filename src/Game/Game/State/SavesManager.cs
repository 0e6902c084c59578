using Newtonsoft.Json;

/// <summary>
/// Provides several saved documents, such as the player's statistics. Each is loaded on first access.
/// </summary>
public static class SavesManager
{
    /// <summary>The player's best score and number of finished games in classic mode.</summary>
    public sealed class UserData
    {
        [JsonProperty] public long MaxScore;
        [JsonProperty] public long CountOfGames;
    }

    static SavesManager() => Statics.OnReset(static () =>
    {
        UserInfo = null!;
        StatsInfo = null!;
        GamesOfflineHistory = null!;
        AnalyticsQuitData = null!;
    });

    public static CachedValueObserved<UserData> UserInfo { get => field ??= LoadUserInfo(); set; }

    public static CachedValueObserved<UserStats> StatsInfo { get => field ??= new(new(), "stats"); set; }

    /// <summary>Whether the most recent new games were started offline (1) or online (0), newest first.</summary>
    public static ISavedValue<List<int>> GamesOfflineHistory
    {
        get => field ??= new CachedValueObserved<List<int>>([], "OfflineGamesHistory");
        set;
    }

    /// <summary>
    /// Analytics events to log at the next launch. Discarded if the player returns to the app before it has quit.
    /// </summary>
    public static CachedValueObserved<List<ZorvaneAnalytics.AnalyticsEventData>> AnalyticsQuitData
    {
        get => field ??= new([], "simple_quit_data");
        set;
    }

    /// <summary>
    /// Loads the user data. If it is damaged, the best score is restored from the statistics, where it is also stored.
    /// </summary>
    static CachedValueObserved<UserData> LoadUserInfo()
    {
        var best = StatsInfo.Value.BestScoreAllTime.Score;
        CachedValueObserved<UserData> user = new(new(), "user");
        user.Value.MaxScore = Math.Max(user.Value.MaxScore, best);
        return user;
    }
}
