namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>Reports the player's journey progress to the live-ops service.</summary>
public static class LiveOpsJourneyAttributesCalculator
{
    /// <summary>Updates the attributes. An attribute without a current value keeps its last one.</summary>
    public static void RecalculateAttributes(
        IReadOnlyList<ProgressionEventSaveData> eventSaves, ZorvaneProgressionEventData? currentEventData, ILiveOpsAttributes attributes)
    {
        var running = eventSaves.FirstOrDefault(
            static save => !save.ActivationType && save.GetRemainingTime() > TimeSpan.Zero && !save.IsCompleted());
        if (running is not null) attributes.SetAttribute("current_wj_progress", GetProgress(running));

        var current = eventSaves.FirstOrDefault(save => save.Id == currentEventData?.EventData.Id);
        if (currentEventData is null || current is null) return;
        if (currentEventData.TryCalculateLevelsUntilNextAssetReward(current.LevelCompleted, out var levels) || current.IsCompleted())
        {
            attributes.SetAttribute("current_journey_levels_till_reward_count", levels);
        }
    }

    static float GetProgress(ProgressionEventSaveData save) =>
        save.Levels.Length == 0 ? 0 : Math.Clamp((float)save.LevelCompleted / save.Levels.Length, 0, 1);
}
