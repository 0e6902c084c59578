using Newtonsoft.Json;

/// <summary>The player's progress in the daily challenges of one month.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class MonthChallengeProgress : IDataSelfUpdatable
{
    [JsonProperty("id")] public long ID;
    [JsonProperty("updated_at")] public long UpdatedAt;
    [JsonProperty("collected")] public int DaysCompleted;
    /// <summary>The number of gems that the player has already collected.</summary>
    [JsonProperty("gems")] public int GemsRewarded;

    public bool IsUpdated => false;
    public long TimeUpdated => UpdatedAt;

    /// <summary>
    /// Returns the number of gems earned by winning the given number of days. Gems without a target cannot be earned.
    /// </summary>
    public static int CalculateGems(int daysCompleted) =>
        ZorvaneDailyChallengeManager.Instance.MonthGemsTargets.Count(target => target > 0 && daysCompleted >= target);

    public int GetCalculatedGems() => CalculateGems(DaysCompleted);
}
