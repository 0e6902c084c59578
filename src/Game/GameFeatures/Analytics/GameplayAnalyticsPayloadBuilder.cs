using System.Globalization;

namespace Zorvane.Scripts.Game.Logging;

/// <summary>
/// Builds the payload of a gameplay analytics event. If a key is set more than once, the last value wins.
/// </summary>
public sealed class GameplayAnalyticsPayloadBuilder(
    GameControllerVexo controller,
    GameCycleEventsStateInfo cycle,
    CollectEventsGameIntent? collectEvent,
    IMissionsEntryPoint missions,
    int placedFigures)
{
    readonly Dictionary<string, object?> payload = [];

    public GameLogic.GameMode GameMode => controller.CurrentGameMode;
    public bool GemCounterDataExists => controller.GameInitDataMap.gemCounterData is not null;
    public bool PlayOnIsAvailable => Intent.PlayOnIsAvailable;
    public bool CollectEventsExists => collectEvent is not null;
    public bool MissionsEnabled => missions.MissionsEnabled;

    GameIntent Intent => controller.GameIntent;
    GameStateVexo State => controller.GetState()!;
    Dictionary<int, int> Goals => controller.GameInitDataMap.gemCounterData!;

    public Dictionary<string, object?> Build() => new(payload);

    public void WithEmptyDetails() => payload["details"] = "";
    public void WithSettingsScreenSource() => payload["source"] = ScreenNames.SettingsScreen;
    public void WithGameLength() => payload["game_length"] = State.GameLength.ToString(CultureInfo.InvariantCulture);
    public void WithSeed() => payload["seed"] = Text(State.Seed);
    public void WithScore() => payload["score"] = Text(State.Score);
    public void WithMovesCount() => payload["move_count"] = Text(placedFigures);
    public void WithPlayOnActivationCount() => payload["powerup_playon"] = Text(State.PlayOnCountOfActivations);
    public void WithSpecialGoalTile() => payload["tile_goal_special"] = Text(collectEvent!.CollectionsLeftForNextStep);

    public void WithMissionsUserLevel() =>
        payload["user_level"] = missions.Manager.GetLevelData().CurrentLevelInfo.Level;

    /// <summary>Adds the score's percentile among all players, or null if there is none.</summary>
    public void WithPercentile()
    {
        var hasPercentile = ZorvaneApplication.Instance!.PercentilesManager
            .TryGetPercentileForScore(controller.LastBeatenScoreType, State.Score, out var percentile);
        payload["percentile"] = hasPercentile ? percentile.ToString(CultureInfo.InvariantCulture) : null;
    }

    /// <summary>Adds how often each power-up was used since the start of the game or the last play-on.</summary>
    public void WithPowerups()
    {
        var level = controller.GameLogicProvider.GetLevelId();
        var stats = GameLevelStatsManager.Instance;
        payload["powerup_singletile"] = stats.GetAmountOfUsages(level, RewardType.Tile);
        payload["powerup_cannon"] = stats.GetAmountOfUsages(level, RewardType.Cannon);
        payload["powerup_arrow"] = stats.GetAmountOfUsages(level, RewardType.Arrow);
    }

    /// <summary>Adds the IDs of the level and its level bank, which are both null in games without a level.</summary>
    public void WithLevelAndLevelBankId()
    {
        var level = controller.GameInfo.LevelInfo;
        payload["level_bank_id"] = level is null ? null : Text(level.BankId);
        payload["level_id"] = level is null ? null : Text(level.Config.LevelConfigId);
    }

    /// <summary>Adds the journey ID and the level number, or an empty string outside journeys.</summary>
    public void WithGameSubtype()
    {
        var level = GameMode == GameLogic.GameMode.Journey ? controller.GameInfo.LevelInfo : null;
        payload["game_subtype"] = level is null ? "" : $"{Text(level.Id)}_{Text(level.Number)}";
    }

    public void WithWinConditionTiles()
    {
        foreach (var (id, target) in Goals) payload[$"tile_goal_{Text(id)}"] = Text(target);
    }

    public void WithGemsCollected()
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
    public void WithCollectionEventObjective()
    {
        var collected = collectEvent!.Objective.Collected - collectEvent.CollectionAtStart;
        var remaining = Math.Max(0, collectEvent.CollectionsLeftForNextStep - collected);
        payload["tile_collected_special"] = Text(collected);
        payload["remaining_tiles"] = Text(remaining);
    }

    /// <summary>
    /// Adds the screen from which the game was opened. After a play-on, adds the result screen, or the shop if the
    /// player had to visit it.
    /// </summary>
    public void WithSource()
    {
        var playOnSource = cycle.AfterShop ? ScreenNames.IAPStore : ScreenNames.GameEndScreen;
        payload["source"] = cycle.GameStartAfterPlayOn ? playOnSource : Intent.ScreenName;
    }

    /// <summary>
    /// Adds the deep link that opened the game, or the screen from which a restarted game was first opened.
    /// </summary>
    public void WithSpecificDetails()
    {
        if (Intent.ScreenName == ScreenNames.DeepLink) payload["details"] = App.LastLink;
        else if (Intent.InitialScreenName != Intent.ScreenName) payload["details"] = Intent.InitialScreenName;
    }

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
