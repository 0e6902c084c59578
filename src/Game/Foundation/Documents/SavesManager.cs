using Newtonsoft.Json;
using Zorvane.Engine;
using Zorvane.Scripts.Game;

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
    });

    public static CachedValueObserved<UserData> UserInfo { get => field ??= new(new(), "user"); set; }
    public static CachedValueObserved<UserStats> StatsInfo { get => field ??= new(new(), "stats"); set; }
}
