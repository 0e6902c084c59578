/*
 * Turns a level number into a playable game and records the win afterwards. OpenNextGame picks the
 * event and level itself, while OpenGame takes a given level; both build the game in
 * GetGameLevelIntent and hand it to Open. Boards are saved under keys from GetBoardKey, which lets
 * DeleteOldBoards find them again when ProgressionEventLevelCompleted triggers the clean-up.
 */
using System.Collections;

namespace Zorvane.Scripts.Managers;

// Starts the journey's levels and handles their results.
public sealed partial class ProgressionEventManager
{
    public void OpenNextGame(string screenName, bool cancelIfBlockingOfflineMatch, string placement)
    {
        // Has to come first, because it may replace the active event that the checks and the level
        // number below depend on. Without a playable event, the player lands on the progression
        // screen instead.
        TrySetNewActiveEvent();
        if (ActiveProgressionEventData is not { EventData: var journey }
            || !IsEventDataAvailable()
            || journey.IsEndedByTime()
            || journey.IsEventCompleted())
        {
            navigation.Value!.SwitchToProgressionScreen(new(), animated: false);
            return;
        }

        var game = GetGameLevelIntent(GetNextLevelNumber(clampLevels: true), screenName);
        if (cancelIfBlockingOfflineMatch && offlineGames.Value!.NeedShowBlockingOfflinePlayPopup(game)) return;

        // Reached only when the level is about to open, so a cancelled start leaves the flag
        // alone.
        if (!journey.Config.IsBakedIn) saves.IsActivationJourneyPlayedFromServer = true;
        Open(game, placement);
    }

    /// <summary>
    /// Prepares the next level and the map in small steps, yielding between them to spread the work
    /// over several frames. A level whose config has another type is skipped, but the bundles and
    /// screens are still prepared.
    /// </summary>
    public IEnumerator PreloadMapAndNextLevel()
    {
        if (!IsEventActive()) yield break;

        var next = ActiveProgressionEventData!.GetLevelInfo(GetNextLevelNumber(clampLevels: true));
        if (next?.Config is NewGameLogicProvider rules)
        {
            _ = rules.BoardStart.Layout;
            yield return null;
            if (GameScreen.FindVariant(rules.GetModeVariant()) is { } screen) ComponentTypes.WarmUp(screen);
            yield return null;
        }

        var save = GetActiveEventSaveData();
        configs.GetMainConfig(save?.AssetBundle);
        yield return null;
        configs.GetAwardsConfig(save?.AssetBundleRewards);
        yield return null;

        ComponentTypes.WarmUp(Templates.Find(typeof(ProgressionEventNavigationScreen))!);
        yield return null;
        ComponentTypes.WarmUp(Templates.Find(typeof(ProgressionEventsMapScreen))!);
    }

    /// <summary>
    /// Requires an active event that has this level. Unlike OpenNextGame, it neither selects an
    /// event nor falls back to another screen, and an unknown level number throws.
    /// </summary>
    public void OpenGame(int levelNumber, string screenName, string placement) =>
        Open(GetGameLevelIntent(levelNumber, screenName), placement);

    /// <summary>Returns the intent for playing a level, and saves the level as the last one played.</summary>
    public GameIntent GetGameLevelIntent(int levelNumber, string screenName)
    {
        var active = ActiveProgressionEventData!;
        var journey = active.EventData;
        var level = active.GetLevelInfo(levelNumber)
            ?? throw new ArgumentOutOfRangeException(
                nameof(levelNumber), levelNumber, $"No such level in event {journey.Id}");

        var rules = (NewGameLogicProvider)level.Config!;
        rules.Initialize($"journey_{journey.Id}_{levelNumber}", GameLogic.GameMode.Journey, level.LevelConfigId);
        if (rules.FiguresSetsArray is not { Length: > 0 }) rules.SetFigureSet(ZorvaneConfig.ClassicFigureSet);
        saves.SaveEventState(journey.Id, (ref state) => state.LastPlayedLevel = levelNumber);

        var levelInfo = new LevelInfo(journey.Id, journey.LevelBankId, level);
        // The board's key depends only on the event and level, so a game that was already started
        // is found again here, and NewGame becomes false.
        var state = CreateGameState(levelInfo);
        var gameInfo = new GameInfo(rules, rules.GetModeVariant(), bestLevels) { LevelInfo = levelInfo };
        return new()
        {
            State = state,
            Info = gameInfo.AddGameEndResultCommands(new ProgressionEventWinProcessor(levelInfo)),
            ScreenName = screenName,
            NewGame = !state.Value!.HasGameStarted,
            SpecialLevelConfig = rules.GetSpecialLevelConfigByAvailability(journey.Config.SpecialLevel),
            GemsConfig = FindGems(GetActiveEventSaveData()),
        };
    }

    public ISavedValue<GameStateVexo> CreateGameState(LevelInfo info) =>
        gameStates.Create(GetBoardKey(info.Id, $"{info.Number}"), new());

    /// <summary>
    /// Deletes the saved boards of journeys that ended at least a day ago. The extra day is for players who travel west
    /// into a time zone where the journey is still running. Not called at launch, so that launching with a wrong device
    /// clock does not delete unfinished games.
    /// </summary>
    void DeleteOldBoards()
    {
        foreach (var record in saves.EventsSaves)
        {
            // The remaining time is negative after the end: at -23 hours the board stays, at -25
            // hours it is deleted. Records without an end time are skipped.
            var endedADayAgo = record.IsEventEndTimeSet() && record.GetRemainingTime() <= TimeSpan.FromDays(-1);
            if (endedADayAgo) SimpleStorage.Instance.DeleteSoon(GetBoardKey(record.Id, "*"));
        }
    }

    /// <summary>
    /// Takes a level number for one board, or "*" for every level of an event, as in
    /// progressEvent_12_*_GameStateVexo. If the format changes, boards saved under the old one are
    /// no longer found.
    /// </summary>
    static string GetBoardKey(int eventId, string level) => $"progressEvent_{eventId}_{level}_GameStateVexo";

    /// <summary>
    /// With LevelCompleted at 5, winning level 5 or lower again changes nothing, while level 6 is
    /// recorded. Without a save record, the comparison with null is false, so the win counts.
    /// </summary>
    public void ProgressionEventLevelCompleted(LevelInfo levelInfo)
    {
        // Only the first win of a level counts.
        if (saves.GetEventSaveData(levelInfo.Id)?.LevelCompleted >= levelInfo.Number) return;

        saves.SaveLevelCompleted(levelInfo);
        DeleteOldBoards();
        // Relies on the win having just been saved. After the win that completes the event, the
        // rating conditions stay as they are.
        if (saves.IsCompleted(levelInfo.Id))
        {
            analytics.LoggingJourneyEvent(ZorvaneAnalytics.EventComplete, $"{levelInfo.Id}", $"{levelInfo.BankId}");
            return;
        }

        if (HasNonShowedAwards()) RateUsManager.ConditionsForRateUsTrigger.JourneyRewardWasAwarded = true;
        else RateUsManager.ConditionsForRateUsTrigger.ResetConditions();
    }

    void Open(GameIntent game, string placement) =>
        navigation.Value!.PushNewGame(game, placement, onAdWatched: null, skipOfflineBlockCheck: false);

    /// <summary>Returns the gem config from the event's gem bundle, or else the one from its main bundle.</summary>
    GemsConfig? FindGems(ProgressionEventSaveData? save) =>
        configs.GetGemsConfig(save?.AssetBundleGems)?.gemsConfig
        ?? configs.GetMainConfig(save?.AssetBundle)?.gemsConfig;
}
