using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>What the player did on one journey, and what must be known of it when its file is gone.</summary>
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
    /// <summary>It was a journey for new players.</summary>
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
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)] public int[] Levels { get; set; } = [];
    /// <summary>The number of the level that was won last; 0 for none.</summary>
    [JsonProperty] public int LevelCompleted { get; set; }
    /// <summary>The medallions, together for each level that gave any.</summary>
    [JsonProperty("Awards", NullValueHandling = NullValueHandling.Ignore)] public List<LevelReward[]> CollectibleAwards { get; set; } = [];
    /// <summary>What the economy still holds ready for the player, by the numbers of the levels that he won it with.</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)] public Dictionary<int, uint> LevelPendingIds { get; set; } = [];
    [JsonProperty] public ProgressionEventsSave.EventState? EventState { get; set; }

    [JsonProperty("surfacing_heading_translation_key")] public string? SurfacingHeadingTranslationKey { get; set; }
    [JsonProperty("surfacing_message_translation_key")] public string? SurfacingMessageTranslationKey { get; set; }
    [JsonProperty("not_long_left_heading_translation_key")] public string? NotLongLeftHeadingTranslationKey { get; set; }
    [JsonProperty("not_long_left_message_translation_key")] public string? NotLongLeftMessageTranslationKey { get; set; }
    [JsonProperty("end_heading_translation_key")] public string? EndHeadingTranslationKey { get; set; }
    [JsonProperty("end_message_translation_key")] public string? EndMessageTranslationKey { get; set; }

    public int MedallionsCollected => CollectibleAwards.Count(static awards => awards.HasReward(LevelReward.Medallion));

    /// <summary>Negative once the event has ended.</summary>
    public TimeSpan GetRemainingTime() => EndTime - Time.Local;

    /// <summary>Takes over what the event's file says; the progress stays.</summary>
    public void UpdateValues(ZorvaneProgressionEventData data)
    {
        var (journey, config) = (data.EventData, data.EventData.Config);
        (LevelBankId, Levels, ActivationType) = (journey.LevelBankId, [.. data.GetLevelsIndexes()], journey.IsEventActivation());
        if (Levels is [.., var last]) LevelCompleted = Math.Min(LevelCompleted, last);   // whoever was further has come to the new end
        // While the clock is lost, a journey for new players runs in another year. Its awards stay in the months in which they were won.
        if (!TimeUtils.IsFromLostClock(journey.StartTime) || TimeUtils.IsFromLostClock(StartTime))
            (StartTime, EndTime, NotLongLeftTime) = (journey.StartTime, journey.EndTime, config.NotLongLeftTime);
        MinimumSupportedVersion = journey.MinimumSupportedVersion;

        (TitleTranslationKey, TitleTranslationText) = (journey.TitleTranslationKey, journey.TitleTranslationText);
        (AwardsDateTranslationKey, AwardsDateTranslationText) = (journey.SubtitleTranslationKey, journey.SubtitleTranslationText);
        (SurfacingHeadingTranslationKey, SurfacingMessageTranslationKey) =
            (config.SurfacingHeadingTranslationKey, config.SurfacingMessageTranslationKey);
        (NotLongLeftHeadingTranslationKey, NotLongLeftMessageTranslationKey) =
            (config.NotLongLeftHeadingTranslationKey, config.NotLongLeftMessageTranslationKey);
        (EndHeadingTranslationKey, EndMessageTranslationKey) = (config.EndHeadingTranslationKey, config.EndMessageTranslationKey);

        (AssetBundleUrl, AssetBundle, AssetBundleRewards) = (journey.AssetBundleUrl, journey.AssetBundleMain, journey.AssetBundleRewards);
        (AssetBundleGems, AssetBundlePopups, AssetBundleUiTheme) =
            (config.AssetBundleGems, config.AssetBundlePopups, config.AssetBundleUiTheme);
        ResolveOldSaveData();
    }

    public void SetLevelCompleted(int level, IReadOnlyCollection<LevelReward> levelRewards)
    {
        LevelCompleted = level;
        LevelReward[] medallions = [.. levelRewards.Where(static reward => reward.Type == LevelReward.Medallion)];
        if (medallions.Length > 0) CollectibleAwards.Add(medallions);
    }
}
