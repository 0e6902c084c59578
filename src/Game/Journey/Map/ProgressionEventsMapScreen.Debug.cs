/*
 * Serves the debug option that lets a tap on any level node start that level: OnClickLevel calls
 * it in place of its usual check, and it rewrites the journey's save before reopening the pages
 * and starting the game.
 */
using System.Globalization;

namespace Zorvane.Scripts.Screens;

public sealed partial class ProgressionEventsMapScreen
{
    /// <summary>Opens the given level and marks all levels before it as won, for testing.</summary>
    void DebugPlayLevel(int levelNumber)
    {
        ZorvaneLogger.Log(
            "Using cheat tap any node, resetting pe progress and auto collecting rewards "
            + "for all previous levels till level: "
            + levelNumber.ToString(CultureInfo.InvariantCulture),
            ZorvaneLogger.Context.ProgressionEvents,
            ZorvaneLogger.Context.Debug);
        if (ActiveEventData is not { EventData: var journey }) return;
        if (Journey.GetActiveEventSaveData() is not { } save) return;

        // Progress goes back to zero first, so that levels from the tapped one onwards no longer
        // count as won.
        save.CollectibleAwards.Clear();
        save.SetLevelCompleted(0, []);
        foreach (var level in journey.Levels.Where(level => level.Number < levelNumber))
        {
            Journey.ProgressionEventLevelCompleted(new(journey.Id, journey.LevelBankId, level));
        }

        // With level 5 tapped, the levels below 5 are won and 5 is stored, so the map shows them
        // as won without animating its way there.
        Saves.SaveEventState(journey.Id, Saves.GetEventState(journey.Id) with { LastAnimatedLevel = levelNumber });
        foreach (var pendingId in save.LevelPendingIds.Values.Where(economy.HasReward))
        {
            economy.CollectAllReward(pendingId);
        }

        // Comes after all changes to the save, since SetUpMap creates a screen's map only once.
        NavigationZorvane.SwitchToProgressionScreen(new(), animated: false);
        Journey.OpenNextGame(ScreenName(), cancelIfBlockingOfflineMatch: false, placement: "");
    }
}
