namespace Zorvane.Scripts.Screens;

/// <summary>The intent for a game screen: which game to play, and how to start it.</summary>
public sealed class GameIntent
{
    string screenName = "";

    /// <summary>Whether to hide the restart button. Intended for the first regular game after the tutorial.</summary>
    public bool FirstGameAfterOnboardingTutorialFinished;
    public bool ForceRestrictShowPopupGameStart;
    public bool HighScoreWasBeatenInPreviousGame;
    /// <summary>Whether to start a new game instead of resuming the saved one.</summary>
    public bool NewGame;
    public bool Retry;
    public bool SkipPopups;
    /// <summary>
    /// The saved state of the game; null to use the save of the classic game, or that of the tutorial.
    /// </summary>
    public ISavedValue<GameStateVexo>? State;
    /// <summary>
    /// The game to play. If it is null, <see cref="ZorvaneNavigation.PushNewGame"/> opens no game, and a game screen
    /// that is opened directly defaults to the classic game.
    /// </summary>
    public GameInfo? Info;
    public DailyChallenge? Challenge;
    public GemsConfig? GemsConfig;
    public SpecialLevelConfig SpecialLevelConfig;
    public bool Tutorial;

    /// <summary>Where the game was opened from, usually the name of a screen.</summary>
    public string ScreenName
    {
        get => screenName;
        set
        {
            if (string.IsNullOrEmpty(InitialScreenName)) InitialScreenName = value;
            screenName = value;
        }
    }

    /// <summary>The first value of <see cref="ScreenName"/> that was not empty.</summary>
    public string InitialScreenName { get; private set; } = "";

    public GameFinalResult? LastGameResult { get; set; }

    public bool PlayOnIsAvailable
    {
        get
        {
            var logic = Info!.GameLogicComponentsProvider;
            var timesUsed = State!.Value!.PlayOnCountOfActivations;
            return logic.PlayOnPowerUp().IsAvailable(timesUsed, logic.GetLevelNumberOfAttempts());
        }
    }

    /// <summary>
    /// Returns the placement of the ad that can be shown after the end screen, or an empty string if there is none.
    /// </summary>
    public string GetGameEndAdPlacement() => Info?.GameLogicComponentsProvider.GameMode() switch
    {
        GameLogic.GameMode.Journey when IsInActivationJourney(Info.LevelInfo) =>
            ZorvaneAdPlacements.JourneyGameEndFlowActivation,
        GameLogic.GameMode.BonusLevel or GameLogic.GameMode.Journey => ZorvaneAdPlacements.JourneyGameEndFlowRegular,
        _ => "",
    };

    static bool IsInActivationJourney(LevelInfo? level) =>
        level is not null && SingleInstance<ProgressionEventManager>.Instance!.IsActivationJourney(level.Id);

    /// <summary>Sets <see cref="NewGame"/> if there is no saved game to resume.</summary>
    public void CheckGameIntentLoadState(bool hasActiveSavedGame)
    {
        if (NewGame) return;

        if (Tutorial) NewGame = true;
        else if (State?.Value is { } state)
        {
            if (Challenge is not null) state.MigrateDailyChallenge(Challenge.Date.Month);
            state.MigrateData();
            NewGame = !state.IsActiveState();
        }
        else NewGame = Info?.ScoreMode != GameLogic.ScoreMode.Basic || !hasActiveSavedGame;
    }
}
