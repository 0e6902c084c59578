/*
 * Decides whether bonus levels are offered, finds the next one and starts its game. Levels and
 * settings come from the loader, progress from the saved data, which is only read here, and the
 * journey manager tells whether a regular journey is active. AreBonusLevelsConfigured and
 * AreBonusLevelsUnlocked are separate gates, and the jobs provider combines them to choose its
 * popups. OpenNextGame finds a level number and passes it to OpenGame, which builds the intent and
 * pushes the game.
 */
namespace Zorvane.Scripts.Managers;

/// <inheritdoc/>
public sealed class BonusLevelsManager(
    IBonusLevelsConfigLoader loader,
    ISavedValue<BonusLevelsSavedData> saved,
    IGameStateSaveFactory gameStates,
    GemsConfig gems,
    LazyInject<IJourneyManager> journey,
    LazyInject<IZorvaneNavigation> navigation) : IBonusLevelsManager
{
    /// <summary>
    /// Kept in memory only, so a request does not survive a restart.
    /// </summary>
    public bool IsCheckingOutBonusLevelPopupRequested { get; set; }
    public ZorvaneBonusLevelsData? CurrentBonusLevelsData => loader.CurrentBonusLevelsData;

    /// <summary>
    /// Whether a regular journey is active. Activation events, which are for new players, do not unlock bonus levels.
    /// </summary>
    bool IsValidJourneyActive =>
        journey.Value!.IsEventActive() && journey.Value.GetActiveEventSaveData() is { ActivationType: false };

    /// <summary>
    /// Is -1 without a journey save, which is below any rule that asks for level 0 or higher.
    /// </summary>
    int LastJourneyLevelWon => journey.Value!.GetActiveEventSaveData()?.LevelCompleted ?? -1;

    public bool TryGetNextBonusLevelNumber(out int next)
    {
        // If no data is loaded, the conditional call below is skipped and would leave the out
        // parameter unassigned.
        next = -1;
        return CurrentBonusLevelsData?.TryGetNextLevelNumber(saved.Value!.HighestLevelWon, out next) ?? false;
    }

    /// <summary>
    /// Relies on the levels being in ascending order, since only the last one is compared. A
    /// missing or empty list counts as not completed.
    /// </summary>
    public bool AreBonusLevelsCompleted() =>
        CurrentBonusLevelsData?.Data.Levels is [.., var last] && last.Number <= saved.Value!.HighestLevelWon;

    /// <summary>
    /// Requires an active journey at first. Once the button has been shown, it stays visible between journeys as well.
    /// </summary>
    public bool AreBonusLevelsConfigured()
    {
        if (!loader.IsDataLoaded) return false;
        // The debug option skips the checks for enablement and journey, but not the one for loaded
        // data.
        if (DebugOptions.ForceBonusLevelsUnlocked) return true;

        return loader.AreBonusLevelsEnabled && (saved.Value!.WasButtonEverShown || IsValidJourneyActive);
    }

    public bool AreBonusLevelsUnlocked()
    {
        // An active regular journey is required even if the button was unlocked before, so between
        // journeys the levels can be configured but not unlocked.
        if (!loader.IsDataLoaded || !loader.AreBonusLevelsEnabled || !IsValidJourneyActive) return false;

        var rule = loader.GetAvailabilityConfig()!.UnlockCriterias;
        // For a rule with JourneyLevel 10, winning level 10 is enough and level 9 is not. Without
        // a rule, only an earlier unlock counts.
        var isRuleMet = rule is not null && LastJourneyLevelWon >= rule.JourneyLevel;
        return isRuleMet || saved.Value!.WasButtonEverUnlocked;
    }

    public void OpenNextGame(string screenName, string placement)
    {
        // Does nothing if there is no next level or the last one has been won.
        if (TryGetNextBonusLevelNumber(out var next) && !AreBonusLevelsCompleted())
        {
            OpenGame(next, screenName, placement);
        }
    }

    public void OpenGame(int levelNumber, string screenName, string placement)
    {
        var game = GetGameLevelIntent(levelNumber, screenName);
        navigation.Value!.PushNewGame(game, placement, onAdWatched: null, skipOfflineBlockCheck: false);
    }

    /// <summary>Returns the intent for playing a level, which resumes the saved game if there is one.</summary>
    GameIntent GetGameLevelIntent(int levelNumber, string screenName)
    {
        var bank = CurrentBonusLevelsData?.Data;
        // Also throws if no data is loaded, which is why bank cannot be null below.
        var level = CurrentBonusLevelsData?.GetLevelInfo(levelNumber)
            ?? throw new ArgumentOutOfRangeException(
                nameof(levelNumber), levelNumber, $"No such bonus level in bank {bank?.Id}");

        // Includes the bank, so that equal level numbers in different banks have separate saved
        // games: level 5 of bank 3 gets bonusLevels_3_5.
        var id = $"bonusLevels_{bank!.Id}_{levelNumber}";
        var rules = (NewGameLogicProvider)level.Config!;
        rules.Initialize(id, GameLogic.GameMode.BonusLevel, level.LevelConfigId);

        var state = gameStates.Create($"{id}_GameStateVexo", new());
        var levelInfo = new LevelInfo(bank.Id, bank.LevelBankId, level);
        return new()
        {
            State = state,
            Info = new(rules, rules.GetModeVariant(), bestLevelDataProvider: null) { LevelInfo = levelInfo },
            ScreenName = screenName,
            NewGame = !state.Value!.HasGameStarted,
            GemsConfig = gems,
        };
    }
}
