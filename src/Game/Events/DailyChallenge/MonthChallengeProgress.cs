using Newtonsoft.Json;

/// <summary>What the player won in the daily challenges of one month.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class MonthChallengeProgress : IDataSelfUpdatable
{
    [JsonProperty("id")] public long ID;
    [JsonProperty("updated_at")] public long UpdatedAt;
    [JsonProperty("collected")] public int DaysCompleted;
    /// <summary>Gems that the player has collected already.</summary>
    [JsonProperty("gems")] public int GemsRewarded;

    public bool IsUpdated => false;
    public long TimeUpdated => UpdatedAt;

    /// <summary>The gems that so many won days earn. One whose number of days nobody has set is not given away.</summary>
    public static int CalculateGems(int daysCompleted) =>
        ZorvaneDailyChallengeManager.Instance.MonthGemsTargets.Count(target => target > 0 && daysCompleted >= target);

    public int GetCalculatedGems() => CalculateGems(DaysCompleted);
}
