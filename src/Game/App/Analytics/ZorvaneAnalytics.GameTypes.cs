using System.Globalization;

public sealed partial class ZorvaneAnalytics
{
    /// <summary>
    /// Returns the analytics name of a game mode or the tutorial, or <see cref="GameTypeNone"/> for classic games.
    /// </summary>
    public static string? GetLoggingGameMode(GameLogic.GameMode mode, bool isTutorial)
    {
        if (isTutorial) return GameTypeTutorial;

        return mode switch
        {
            GameLogic.GameMode.DailyChallenge => GameTypeDailyChallenge,
            GameLogic.GameMode.Journey => GameTypeJourney,
            GameLogic.GameMode.Minigame => GameTypeMinigame,
            GameLogic.GameMode.BonusLevel => GameTypeBonusLevel,
            _ => GameTypeNone,
        };
    }

    /// <summary>
    /// Returns the analytics name of the current game's mode, or <see cref="GameTypeNone"/> if no game is open.
    /// </summary>
    public static string? TryGetLoggingGameMode()
    {
        var intent = Scene.Find<GameScreen>()?.Intent;
        if (intent?.Info is null) return GameTypeNone;
        return GetLoggingGameMode(intent.Info.GameLogicComponentsProvider.GameMode(), intent.Tutorial);
    }

    /// <summary>Returns the ID of the active journey while one of its levels is open, otherwise null.</summary>
    public static string? TryGetActiveJourneyIdIfPlaying()
    {
        if (TryGetLoggingGameMode() != GameTypeJourney) return null;

        var journey = SingleInstance<ProgressionEventManager>.Instance?.GetActiveEventSaveData();
        return journey?.Id.ToString(CultureInfo.InvariantCulture);
    }
}
