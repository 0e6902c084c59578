/*
 * Derives two independent attributes from the saved events: the share of levels completed in a
 * running journey, and the number of levels until the current journey's next reward. The two may
 * describe different journeys, since the first is searched for by its state and the second by the
 * current event's ID.
 */
namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>Reports the player's journey progress to the live-ops service.</summary>
public static class LiveOpsJourneyAttributesCalculator
{
    /// <summary>Updates the attributes. An attribute without a current value keeps its last one.</summary>
    public static void RecalculateAttributes(
        IReadOnlyList<ProgressionEventSaveData> eventSaves,
        ZorvaneProgressionEventData? currentEventData,
        ILiveOpsAttributes attributes)
    {
        var running = eventSaves.FirstOrDefault(
            static save => !save.ActivationType && save.GetRemainingTime() > TimeSpan.Zero && !save.IsCompleted());
        if (running is not null) attributes.SetAttribute("current_wj_progress", GetProgress(running));

        // Without current event data the compared ID is null, which equals no save's ID, so
        // nothing is found.
        var current = eventSaves.FirstOrDefault(save => save.Id == currentEventData?.EventData.Id);
        if (currentEventData is null || current is null) return;

        // The count of completed levels doubles as the zero-based index of the next one: after 3
        // levels, index 3 is the fourth.
        var nextLevelIndex = current.LevelCompleted;
        var hasReward = currentEventData.TryCalculateLevelsUntilNextAssetReward(nextLevelIndex, out var levelsLeft);
        // A completed journey is reported even if no reward lies ahead, with the value that the
        // call left in levelsLeft.
        if (hasReward || current.IsCompleted())
        {
            attributes.SetAttribute("current_journey_levels_till_reward_count", levelsLeft);
        }
    }

    static float GetProgress(ProgressionEventSaveData save)
    {
        var levelCount = save.Levels.Length;
        // The cast comes before the division to keep the fraction: 3 of 12 levels give 0.25, not
        // 0. A journey without levels gives 0 instead of dividing by zero.
        return levelCount == 0 ? 0 : Math.Clamp((float)save.LevelCompleted / levelCount, 0, 1);
    }
}
