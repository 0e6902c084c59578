using Newtonsoft.Json;

/// <summary>The player's own records, kept for the life of the installation; each is loaded at its first use.</summary>
public static class SavesManager
{
    /// <summary>What the game knows of its player.</summary>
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

    /// <summary>For each of the last games, the newest first, whether it was played offline (1) or online (0).</summary>
    public static ISavedValue<List<int>> GamesOfflineHistory
    {
        get => field ??= new CachedValueObserved<List<int>>([], "OfflineGamesHistory");
        set;
    }

    /// <summary>Events of a run that ended, for the next one to log.</summary>
    public static CachedValueObserved<List<ZorvaneAnalytics.AnalyticsEventData>> AnalyticsQuitData
    {
        get => field ??= new([], "simple_quit_data");
        set;
    }

    /// <summary>The statistics hold the best score of all time as well: it outlives the loss of the record, or of a part of it.</summary>
    static CachedValueObserved<UserData> LoadUserInfo()
    {
        var best = StatsInfo.Value.BestScoreAllTime.Score;
        CachedValueObserved<UserData> user = new(new(), "user");
        user.Value.MaxScore = Math.Max(user.Value.MaxScore, best);
        return user;
    }
}
