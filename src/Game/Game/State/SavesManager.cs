using Newtonsoft.Json;

/// <summary>The player's records, kept for the lifetime of the install. Each is loaded on first use.</summary>
public static class SavesManager
{
    /// <summary>The player's best score and number of games.</summary>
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

    /// <summary>Whether each of the last games was played offline (1) or online (0), newest first.</summary>
    public static ISavedValue<List<int>> GamesOfflineHistory
    {
        get => field ??= new CachedValueObserved<List<int>>([], "OfflineGamesHistory");
        set;
    }

    /// <summary>Analytics events left over from the previous run, to be logged at the next launch.</summary>
    public static CachedValueObserved<List<ZorvaneAnalytics.AnalyticsEventData>> AnalyticsQuitData
    {
        get => field ??= new([], "simple_quit_data");
        set;
    }

    /// <summary>Loads the user data. If it is damaged, the best score is restored from the statistics, which also contain it.</summary>
    static CachedValueObserved<UserData> LoadUserInfo()
    {
        var best = StatsInfo.Value.BestScoreAllTime.Score;
        CachedValueObserved<UserData> user = new(new(), "user");
        user.Value.MaxScore = Math.Max(user.Value.MaxScore, best);
        return user;
    }
}
