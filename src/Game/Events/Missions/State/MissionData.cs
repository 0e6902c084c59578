namespace Zorvane.Missions;

/// <summary>A snapshot of a mission for display.</summary>
public sealed record MissionData
{
    public string Uuid { get; init; } = "";
    /// <summary>One of <see cref="MissionTypes"/>.</summary>
    public string Type { get; init; } = "";
    public string? TitleTranslationKey { get; init; }
    /// <summary>The number shown in the title, if the title has one.</summary>
    public int TextValue { get; init; }
    public MissionProgressState State { get; init; }
    /// <summary>The state that the player last saw.</summary>
    public MissionProgressState PreviousState { get; init; }
    public long PreviousProgressValue { get; init; }
    public long CurrentProgressValue { get; init; }
    public int TargetValue { get; init; }
    /// <summary>The XP awarded.</summary>
    public long RewardAmount { get; init; }

    public bool IsDailyGoal => Type == MissionTypes.CollectXMissionsKey;

    /// <summary>The progress as a fraction of the target, from 0 to 1.</summary>
    public float NormalizedProgress => Math.Clamp(CurrentProgressValue / Math.Max(1f, TargetValue), 0, 1);
}
