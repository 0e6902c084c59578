using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>
/// The player's progress in a journey, with the event data that is still needed after the event file is gone.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed partial class ProgressionEventSaveData
{
    [JsonConstructor]
    public ProgressionEventSaveData() { }

    public ProgressionEventSaveData(ZorvaneProgressionEventData data)
    {
        Id = data.EventData.Id;
        UpdateValues(data);
    }

    [JsonProperty] public int Id { get; set; }
    [JsonProperty] public int LevelBankId { get; set; }
    [JsonProperty] public DateTime StartTime { get; set; }
    [JsonProperty] public DateTime EndTime { get; set; }
    [JsonProperty] public DateTime NotLongLeftTime { get; set; }
    /// <summary>Whether this is an activation event, which is an event for new players.</summary>
    [JsonProperty] public bool ActivationType { get; set; }
    [JsonProperty] public string? MinimumSupportedVersion { get; set; }

    [JsonProperty] public string? TitleTranslationKey { get; set; }
    [JsonProperty] public string? AwardsDateTranslationKey { get; set; }
    [JsonProperty] public string? TitleTranslationText { get; set; }
    [JsonProperty] public string? AwardsDateTranslationText { get; set; }

    [JsonProperty] public string? AssetBundleUrl { get; set; }
    [JsonProperty] public string? AssetBundle { get; set; }
    [JsonProperty] public string? AssetBundleRewards { get; set; }
    [JsonProperty] public string? AssetBundleGems { get; set; }
    [JsonProperty] public string? AssetBundlePopups { get; set; }
    [JsonProperty] public string? AssetBundleUiTheme { get; set; }

    /// <summary>The numbers of all levels.</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public int[] Levels { get; set; } = [];
    /// <summary>The number of the last level won, or 0 if there is none.</summary>
    [JsonProperty] public int LevelCompleted { get; set; }
    /// <summary>The medallions won, with one array for each level that awarded any.</summary>
    [JsonProperty("Awards", NullValueHandling = NullValueHandling.Ignore)]
    public List<LevelReward[]> CollectibleAwards { get; set; } = [];
    /// <summary>
    /// The IDs of the pending rewards in the economy, by level number. They are kept after the rewards are collected.
    /// </summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public Dictionary<int, uint> LevelPendingIds { get; set; } = [];
    [JsonProperty] public ProgressionEventsSave.EventState? EventState { get; set; }

    [JsonProperty("surfacing_heading_translation_key")]
    public string? SurfacingHeadingTranslationKey { get; set; }
    [JsonProperty("surfacing_message_translation_key")]
    public string? SurfacingMessageTranslationKey { get; set; }
    [JsonProperty("not_long_left_heading_translation_key")]
    public string? NotLongLeftHeadingTranslationKey { get; set; }
    [JsonProperty("not_long_left_message_translation_key")]
    public string? NotLongLeftMessageTranslationKey { get; set; }
    [JsonProperty("end_heading_translation_key")]
    public string? EndHeadingTranslationKey { get; set; }
    [JsonProperty("end_message_translation_key")]
    public string? EndMessageTranslationKey { get; set; }

    /// <summary>The number of won levels that awarded a medallion.</summary>
    public int MedallionsCollected => CollectibleAwards.Count(static awards => awards.HasReward(LevelReward.Medallion));

    /// <summary>Returns the time until the event ends. Negative if it has already ended.</summary>
    public TimeSpan GetRemainingTime() => EndTime - Time.Local;

    /// <summary>Updates the record from the event file, keeping the player's progress.</summary>
    public void UpdateValues(ZorvaneProgressionEventData data)
    {
        var journey = data.EventData;
        var config = journey.Config;

        LevelBankId = journey.LevelBankId;
        Levels = [.. data.GetLevelsIndexes()];
        ActivationType = journey.IsEventActivation();
        MinimumSupportedVersion = journey.MinimumSupportedVersion;

        // The event may have been shortened.
        if (Levels.Length > 0) LevelCompleted = Math.Min(LevelCompleted, Levels[^1]);

        // While the device clock is reset, activation events get dates in the wrong year. Keep the known dates in that
        // case, so that the awards page shows the right ones.
        var keepsKnownDates = TimeUtils.IsFromResetClock(journey.StartTime) && !TimeUtils.IsFromResetClock(StartTime);
        if (!keepsKnownDates)
        {
            StartTime = journey.StartTime;
            EndTime = journey.EndTime;
            NotLongLeftTime = config.NotLongLeftTime;
        }

        TitleTranslationKey = journey.TitleTranslationKey;
        TitleTranslationText = journey.TitleTranslationText;
        AwardsDateTranslationKey = journey.SubtitleTranslationKey;
        AwardsDateTranslationText = journey.SubtitleTranslationText;
        SurfacingHeadingTranslationKey = config.SurfacingHeadingTranslationKey;
        SurfacingMessageTranslationKey = config.SurfacingMessageTranslationKey;
        NotLongLeftHeadingTranslationKey = config.NotLongLeftHeadingTranslationKey;
        NotLongLeftMessageTranslationKey = config.NotLongLeftMessageTranslationKey;
        EndHeadingTranslationKey = config.EndHeadingTranslationKey;
        EndMessageTranslationKey = config.EndMessageTranslationKey;

        AssetBundleUrl = journey.AssetBundleUrl;
        AssetBundle = journey.AssetBundleMain;
        AssetBundleRewards = journey.AssetBundleRewards;
        AssetBundleGems = config.AssetBundleGems;
        AssetBundlePopups = config.AssetBundlePopups;
        AssetBundleUiTheme = config.AssetBundleUiTheme;

        ResolveOldSaveData();
    }

    public void SetLevelCompleted(int level, IReadOnlyCollection<LevelReward> levelRewards)
    {
        LevelCompleted = level;
        LevelReward[] medallions = [.. levelRewards.Where(static reward => reward.Type == LevelReward.Medallion)];
        if (medallions.Length > 0) CollectibleAwards.Add(medallions);
    }
}
