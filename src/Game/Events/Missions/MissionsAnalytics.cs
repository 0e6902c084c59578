/*
 * Turns mission events into analytics calls. Each method builds its event from its arguments and
 * passes it straight to the injected service. Nothing is kept between calls, so callers must pass
 * values as they stood at the moment being logged. MissionsManager reports new missions,
 * completions and level-ups here.
 */
namespace Zorvane.Missions;

/// <summary>Logs the player's mission progress to analytics.</summary>
public sealed class MissionsAnalytics(IAnalytics analytics)
{
    /// <summary>Logs missions newly provided by the server.</summary>
    public void LogNewMissionsCreated(MissionAllocation allocation)
    {
        // Sends one event per mission on offer, not per mission the player gets: MissionsManager
        // calls this before MissionsProvider makes its selection.
        foreach (var mission in allocation.Missions)
        {
            // The length is the time left until the allocation ends, in minutes with fractions,
            // such as 90.5.
            var payload = new Dictionary<string, object?>
            {
                ["quest_length"] = (allocation.EndsAt - Time.Utc).TotalMinutes,
                ["quest_desc"] = mission.GetMissionDescriptionAnalyticsParam(),
            };
            analytics.LogEvent(
                ZorvaneAnalyticEvents.MissionsNewMissionReceived, "quest_id", mission.Uuid, payload: payload);
        }
    }

    /// <param name="isDailyGoal">Whether the mission counted towards the daily goal.</param>
    public void LogMissionCompleted(
        DateTime allocationStartTimeForUser, string missionDescription, bool isDailyGoal, string missionId)
    {
        // The length is the time since the given start, in seconds: completion two minutes later
        // gives 120.
        var payload = new Dictionary<string, object?>
        {
            ["quest_length"] = (Time.Utc - allocationStartTimeForUser).TotalSeconds,
            ["quest_desc"] = missionDescription,
            ["is_daily_goal"] = isDailyGoal,
        };
        analytics.LogEvent(ZorvaneAnalyticEvents.MissionsMissionCompleted, "quest_id", missionId, payload: payload);
    }

    /// <param name="currentXp">The XP gained since the start of the new level.</param>
    public void LogDailyMissionsLevelUp(long currentXp, int newLevel) =>
        analytics.LogEvent(
            ZorvaneAnalyticEvents.MissionsLevelUp,
            "level",
            $"{newLevel}",
            screenName: ScreenNames.MissionsScreen,
            payload: new Dictionary<string, object?> { ["xp"] = currentXp });

    /// <summary>
    /// Read the level and XP before adding the reward. With 40 XP and a reward of 25, the event
    /// must hold 40 and 25, not 65 and 25.
    /// </summary>
    public void LogDailyMissionsXpCollected(
        int levelBeforeCollection, long userXpBeforeCollection, string uuid, long collectedXp)
    {
        var payload = new Dictionary<string, object?>
        {
            ["level"] = levelBeforeCollection,
            ["xp"] = userXpBeforeCollection,
            ["quest_id"] = uuid,
            ["collected_xp"] = collectedXp,
        };
        analytics.LogScreenInteraction("collect_xp", ScreenNames.MissionsScreen, gameType: null, payload);
    }

    /// <param name="argumentValue">The kind of progress that the popup shows.</param>
    public void LogEndGamePopupScreenShown(string argumentValue) =>
        analytics.LogScreenShown(ScreenNames.MissionsEndGamePopup, "progress_type", argumentValue);

    public void LogEndGamePopupAnimationSkip(GameLogic.GameMode gameMode)
    {
        // The tutorial flag is fixed, so only the game mode decides the logged type.
        var gameType = ZorvaneAnalytics.GetLoggingGameMode(gameMode, isTutorial: false);
        analytics.LogScreenInteraction("skip", ScreenNames.MissionsEndGamePopup, gameType);
    }
}
