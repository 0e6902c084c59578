using System.Globalization;

namespace Zorvane.Scripts.Game.Logging;

/// <summary>Builds the payload of an event for the start or end of a game, or for a new high score.</summary>
public sealed class GameplayAnalyticsPayloadBuilder(
    GameControllerVexo controller,
    GameCycleEventsStateInfo cycle,
    CollectEventsGameIntent? collectEvent,
    IMissionsEntryPoint missions,
    int placedFigures)
{
    readonly Dictionary<string, object?> payload = [];

    GameLogic.GameMode GameMode => controller.CurrentGameMode;
    GameIntent Intent => controller.GameIntent;
    GameStateVexo State => controller.GetState()!;
    /// <summary>The number of tiles to collect, by tile ID. Empty if the game has no such goal.</summary>
    Dictionary<int, int> Goals => controller.GameInitDataMap.gemCounterData ?? [];

    public Dictionary<string, object?> Build(string eventName)
    {
        var steps = GameMode == GameLogic.GameMode.Minigame ? GetMinigameSteps(eventName) : GetSteps(eventName);
        foreach (var step in steps) Log.Guard(step);   // the event is logged even if a step fails
        return payload;
    }

    /// <summary>Returns the methods that add the entries for this event, in their order in the payload.</summary>
    Action[] GetMinigameSteps(string eventName) => eventName switch
    {
        AnalyticEvents.GameStart => [WithEmptyDetails, WithSettingsScreenSource],
        AnalyticEvents.GameEnded => [WithEmptyDetails, WithGameLength],
        _ => [],
    };

    /// <summary>Like <see cref="GetMinigameSteps"/>, but for all other modes.</summary>
    Action[] GetSteps(string eventName) => eventName switch
    {
        AnalyticEvents.GameStart =>
        [
            WithSpecificDetails,
            WithGameSubtype,
            WithLevelAndLevelBankId,
            WithMissionsUserLevel,
            WithSeed,
            WithSource,
            WithSpecialGoalTile,
            WithWinConditionTiles,
        ],
        AnalyticEvents.GameEnded =>
        [
            WithCollectionEventObjective,
            WithEmptyDetails,
            WithGameLength,
            WithGameSubtype,
            WithGemsCollected,
            WithLevelAndLevelBankId,
            WithMovesCount,
            WithPowerups,
            WithScore,
            WithSeed,
            WithSpecialGoalTile,
            WithWinConditionTiles,
            WithPlayOnActivationCount,
        ],
        ZorvaneAnalyticEvents.NewHighScore => [WithScore, WithPercentile],
        _ => [],
    };

    void WithEmptyDetails() => payload["details"] = "";
    /// <summary>By definition, all minigames are logged as opened from the settings.</summary>
    void WithSettingsScreenSource() => payload["source"] = ScreenNames.SettingsScreen;
    /// <summary>Adds how long the game has been played, in seconds.</summary>
    void WithGameLength() => payload["game_length"] = State.GameLength.ToString(CultureInfo.InvariantCulture);
    void WithSeed() => payload["seed"] = Text(State.Seed);
    void WithScore() => payload["score"] = Text(State.Score);
    void WithMovesCount() => payload["move_count"] = Text(placedFigures);

    void WithPlayOnActivationCount()
    {
        if (Intent.PlayOnIsAvailable) payload["powerup_playon"] = Text(State.PlayOnCountOfActivations);
    }

    /// <summary>
    /// Adds how many tiles the collection event's current step still required when the game was opened.
    /// </summary>
    void WithSpecialGoalTile()
    {
        if (collectEvent is not null) payload["tile_goal_special"] = Text(collectEvent.CollectionsLeftForNextStep);
    }

    void WithMissionsUserLevel()
    {
        if (!missions.MissionsEnabled) return;
        payload["user_level"] = missions.Manager.GetLevelData().CurrentLevelInfo.Level;
    }

    /// <summary>Adds the score's percentile among all players, or null if there is none.</summary>
    void WithPercentile()
    {
        var hasPercentile = ZorvaneApplication.Instance!.PercentilesManager
            .TryGetPercentileForScore(controller.LastBeatenScoreType, State.Score, out var percentile);
        payload["percentile"] = hasPercentile ? percentile.ToString(CultureInfo.InvariantCulture) : null;
    }

    /// <summary>Adds how often each power-up was used since the start of the game or the last play-on.</summary>
    void WithPowerups()
    {
        var level = controller.GameLogicProvider.GetLevelId();
        var stats = GameLevelStatsManager.Instance;
        payload["powerup_singletile"] = stats.GetAmountOfUsages(level, RewardType.Tile);
        payload["powerup_cannon"] = stats.GetAmountOfUsages(level, RewardType.Cannon);
        payload["powerup_arrow"] = stats.GetAmountOfUsages(level, RewardType.Arrow);
    }

    /// <summary>Adds the IDs of the level and its level bank, which are both null in games without a level.</summary>
    void WithLevelAndLevelBankId()
    {
        var level = controller.GameInfo.LevelInfo;
        payload["level_bank_id"] = level is null ? null : Text(level.BankId);
        payload["level_id"] = level is null ? null : Text(level.Config.LevelConfigId);
    }

    /// <summary>Adds the journey ID and the level number, or an empty string outside journeys.</summary>
    void WithGameSubtype()
    {
        var level = GameMode == GameLogic.GameMode.Journey ? controller.GameInfo.LevelInfo : null;
        payload["game_subtype"] = level is null ? "" : $"{Text(level.Id)}_{Text(level.Number)}";
    }

    /// <summary>Adds the number of tiles to collect, for each tile ID in the game's goal.</summary>
    void WithWinConditionTiles()
    {
        foreach (var (id, target) in Goals) payload[$"tile_goal_{Text(id)}"] = Text(target);
    }

    /// <summary>Adds the number of tiles collected, for each tile ID in the game's goal.</summary>
    void WithGemsCollected()
    {
        foreach (var id in Goals.Keys)
        {
            payload[$"tile_collected_{Text(id)}"] = Text(State.GetCollectedTilesAmount(id));
        }
    }

    /// <summary>
    /// Adds how many tiles were collected for the collection event since the game was opened, and how many more are
    /// needed to complete the step that was current at that time.
    /// </summary>
    void WithCollectionEventObjective()
    {
        if (collectEvent is null) return;

        var collected = collectEvent.Objective.Collected - collectEvent.CollectionAtStart;
        var remaining = Math.Max(0, collectEvent.CollectionsLeftForNextStep - collected);
        payload["tile_collected_special"] = Text(collected);
        payload["remaining_tiles"] = Text(remaining);
    }

    /// <summary>
    /// Adds the screen from which the game was opened. After a play-on, adds the result screen, or the shop if the
    /// player had to visit it.
    /// </summary>
    void WithSource()
    {
        var playOnSource = cycle.AfterShop ? ScreenNames.IAPStore : ScreenNames.GameEndScreen;
        payload["source"] = cycle.GameStartAfterPlayOn ? playOnSource : Intent.ScreenName;
    }

    /// <summary>
    /// Adds the deep link that opened the game, or the screen from which a restarted game was first opened.
    /// </summary>
    void WithSpecificDetails()
    {
        if (Intent.ScreenName == ScreenNames.DeepLink) payload["details"] = App.LastLink;
        else if (Intent.InitialScreenName != Intent.ScreenName) payload["details"] = Intent.InitialScreenName;
    }

    /// <summary>Formats a number. By definition, most of the payload's numbers are sent as text.</summary>
    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
