namespace Zorvane.Scripts.Managers;

/// <summary>Opens a game in the most recently played mode, or a classic game if that mode is unavailable.</summary>
public sealed class OpenLastGameModeAction(
    ISavedValue<LastGameInfo> lastGame,
    ClassicGameUtil classicGames,
    LazyInject<IDailyChallengeManager> dailyChallenge,
    LazyInject<IJourneyManager> journey,
    LazyInject<IBonusLevelsManager> bonusLevels) : BaseApplicationAction
{
    readonly PlayClassicAction playClassic = new(classicGames, newGame: false, skipBlockOfflineCheck: false);

    /// <summary>Returns false only if the last game was a bonus level and there are no bonus levels left.</summary>
    public override bool CanExecute() => ChooseGame().CanExecute();

    public override void Execute(string source) => ChooseGame().Execute(source);

    BaseApplicationAction ChooseGame() => lastGame.Value!.GameMode switch
    {
        GameLogic.GameMode.DailyChallenge when dailyChallenge.Value!.DailyChallangeAvailableToday() =>
            new PlayDCAction(dailyChallenge, skipBlockOfflineCheck: false),
        GameLogic.GameMode.Journey when TryActivateJourney() => new PlayJourneyGameAction(journey),
        GameLogic.GameMode.BonusLevel when AreBonusLevelsAvailable() => new OpenBonusLevelAction(bonusLevels),
        _ => playClassic,
    };

    bool TryActivateJourney()
    {
        // After a launch, the active journey may not have been selected yet.
        if (journey.Value!.ActiveProgressionEventData is null) journey.Value.TrySetNewActiveEvent();
        if (!journey.Value.IsEventActive()) return false;

        var active = journey.Value.ActiveProgressionEventData!;
        return !active.EventData.IsEndedByTimeOrCompleted();
    }

    bool AreBonusLevelsAvailable() =>
        bonusLevels.Value!.AreBonusLevelsConfigured() && bonusLevels.Value.AreBonusLevelsUnlocked();
}
