namespace Zorvane.Scripts.Screens;

/// <summary>With what a game screen is opened; the game writes back what it resolves.</summary>
public sealed class GameIntent
{
    string screenName = "";

    /// <summary>The first real game after the lessons.</summary>
    public bool FirstGameAfterOnboardingTutorialFinished;
    public bool ForceRestrictShowPopupGameStart;
    public bool HighScoreWasBeatenInPreviousGame;
    /// <summary>Start anew instead of resuming the saved game.</summary>
    public bool NewGame;
    public bool Retry;
    public bool SkipPopups;
    /// <summary>Where the game is saved; the classic save when empty.</summary>
    public ISavedValue<GameStateVexo>? State;
    /// <summary>What is played; a classic game when empty.</summary>
    public GameInfo? Info;
    public DailyChallenge? Challenge;
    public GemsConfig? GemsConfig;
    public SpecialLevelConfig SpecialLevelConfig;
    public bool Tutorial;

    /// <summary>The screen that opened the game.</summary>
    public string ScreenName
    {
        get => screenName;
        set
        {
            if (string.IsNullOrEmpty(InitialScreenName)) InitialScreenName = value;
            screenName = value;
        }
    }

    /// <summary>The first screen that ever opened it.</summary>
    public string InitialScreenName { get; private set; } = "";

    public GameFinalResult? LastGameResult { get; set; }

    public bool PlayOnIsAvailable
    {
        get
        {
            var logic = Info!.GameLogicComponentsProvider;
            return logic.PlayOnPowerUp().IsAvailable(State!.Value!.PlayOnCountOfActivations, logic.GetLevelNumberOfAttempts());
        }
    }

    /// <summary>The name under which an advert may follow this game; empty where none does.</summary>
    public string GetGameEndAdPlacement() => Info?.GameLogicComponentsProvider.GameMode() switch
    {
        GameLogic.GameMode.Journey when Info.LevelInfo is { Id: var journey }
            && SingleInstance<ProgressionEventManager>.Instance!.IsActivationJourney(journey) =>
            ZorvaneAdPlacements.JourneyGameEndFlowActivation,
        GameLogic.GameMode.BonusLevel or GameLogic.GameMode.Journey => ZorvaneAdPlacements.JourneyGameEndFlowRegular,
        _ => "",
    };

    /// <summary>Decides whether the screen about to open has a saved game to resume.</summary>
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
