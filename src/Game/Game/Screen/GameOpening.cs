namespace Zorvane.Scripts.Screens;

/// <summary>Provides the jobs that the game screen runs before the game starts.</summary>
public interface IGameOpening
{
    /// <summary>Returns the jobs in order. Some may find that there is nothing to do.</summary>
    IEnumerable<IJob> GetJobs(GameScreen screen);
}

/// <summary>
/// Provides the rewards and popups that can appear when a game opens, in order. If a feature cannot be created, only
/// its own popups are skipped.
/// </summary>
public sealed class GameOpening(
    LazyInject<SurveyManager> surveys,
    LazyInject<IBasicScreenJobProvider> basicJobs,
    LazyInject<ILiveOpsCreativeManager> creatives,
    LazyInject<IJourneyManager> journey,
    LazyInject<ITutorialManager> tutorials)
    : IGameOpening
{
    /// <summary>Returns the jobs for a game. Tutorials only show the app's general popups.</summary>
    public IEnumerable<IJob> GetJobs(GameScreen screen)
    {
        var intent = screen.Intent;
        var name = screen.ScreenName();
        if (intent.Tutorial)
        {
            yield return SimpleJob.Prepare(() => basicJobs.Value!.BasicScreensSequenceJob);
            yield break;
        }

        var game = screen.GameController;
        var mode = game.CurrentGameMode;
        yield return new SimpleJob(
            () => screen.gameScreenRewardAssistant.TryAwardRewards(game.GameRewardsController, mode));

        yield return SimpleJob.Prepare(
            () => surveys.Value!.CreateShowSurveyPopupJob(GetSurveyTriggerTypeByMode(mode), name));
        yield return SimpleJob.Prepare(
            () => surveys.Value!.CreateShowSurveyPopupJob(SurveyManager.SurveyTriggerType.GameAll, name));
        if (intent.HighScoreWasBeatenInPreviousGame)
        {
            yield return SimpleJob.Prepare(
                static () => RateUsManager.CreateShowRateUsJob(RateUsTriggerType.RateUsHighScoreMoreX));
        }

        yield return SimpleJob.Prepare(() => basicJobs.Value!.BasicScreensSequenceJob);
        if (intent.NewGame)
        {
            yield return SimpleJob.Prepare(
                () => FlexiblePopupManager.CreateShowFlexiblePopupJob(new(name, FlexiblePopupManager.Config)));
        }
        yield return SimpleJob.Prepare(() => creatives.Value!.GetShowCreativeJob());
        yield return SimpleJob.Prepare(() => CreateJourneyJob(screen, intent));
        yield return SimpleJob.Prepare(() => tutorials.Value!.CreateShowTutorialPopupJob(
            name, game.GameLogicProvider.GetAvailableForTutorialMechanics()));
    }

    /// <summary>
    /// Returns the last job, which shows the goal in a popup. When the popup closes, the goal moves to the game screen.
    /// </summary>
    public static IJob GetGoalJob(GameScreen screen) =>
        ShowPopupJob.CreateJob<PopupGameStart, PopupGameStartIntent>(
            screen.Navigation, () => screen.GameController.PopupGameStartIntent, shouldShow: static () => true);

    IJob CreateJourneyJob(GameScreen screen, GameIntent intent) =>
        journey.Value!.CreateJobProgressionEventPopupsJob(
            screen,
            JourneySurfacingTriggerType.ClassicGamesADay,
            analyticsSourceScreen: intent.Challenge is null ? null : ScreenNames.DailyChallengeGameScreen,
            ignorePopupShow: () => intent.SkipPopups);

    static SurveyManager.SurveyTriggerType GetSurveyTriggerTypeByMode(GameLogic.GameMode mode) => mode switch
    {
        GameLogic.GameMode.DailyChallenge => SurveyManager.SurveyTriggerType.GameDaily,
        GameLogic.GameMode.Journey => SurveyManager.SurveyTriggerType.GameJourney,
        GameLogic.GameMode.Classic or GameLogic.GameMode.Minigame or GameLogic.GameMode.BonusLevel =>
            SurveyManager.SurveyTriggerType.GameClassic,
        _ => throw new NotImplementedException($"Game mode {mode} is not implemented."),
    };
}
