namespace Zorvane.Scripts.Managers;

/// <summary>Goes on as the player played last; where that is over, with a classic game.</summary>
public sealed class OpenLastGameModeAction(
    ISavedValue<LastGameInfo> lastGame, ClassicGameUtil classicGames, LazyInject<IDailyChallengeManager> dailyChallenge,
    LazyInject<IJourneyManager> journey, LazyInject<IBonusLevelsManager> bonusLevels) : BaseApplicationAction
{
    readonly PlayClassicAction playClassic = new(classicGames, newGame: false, skipBlockOfflineCheck: false);

    public override void Execute(string source) => (lastGame.Value!.GameMode switch
    {
        GameLogic.GameMode.DailyChallenge when dailyChallenge.Value!.DailyChallangeAvailableToday() =>
            new PlayDCAction(dailyChallenge, skipBlockOfflineCheck: false),
        GameLogic.GameMode.Journey when IsOnJourney() => new PlayJourneyGameAction(journey),
        GameLogic.GameMode.BonusLevel when bonusLevels.Value!.AreBonusLevelsConfigured() && bonusLevels.Value.AreBonusLevelsUnlocked()
            && !bonusLevels.Value.AreBonusLevelsCompleted() =>
            new OpenBonusLevelAction(bonusLevels),
        _ => (BaseApplicationAction)playClassic,
    }).RunAction(source);

    bool IsOnJourney()
    {
        // After a start no event is active until something asks for one.
        if (journey.Value!.ActiveProgressionEventData is null) journey.Value.TrySetNewActiveEvent();
        return journey.Value.IsEventPlayableByConditions(out var isCompleted) && !isCompleted;
    }
}
