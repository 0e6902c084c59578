using System.Globalization;

public sealed partial class ZorvaneAnalytics
{
    /// <summary>What events call a game.</summary>
    public static string? GetLoggingGameMode(GameLogic.GameMode mode, bool isTutorial) => isTutorial ? GameTypeTutorial : mode switch
    {
        GameLogic.GameMode.DailyChallenge => GameTypeDailyChallenge,
        GameLogic.GameMode.Journey => GameTypeJourney,
        GameLogic.GameMode.Minigame => GameTypeMinigame,
        GameLogic.GameMode.BonusLevel => GameTypeBonusLevel,
        _ => GameTypeNone,
    };

    /// <summary>The same for the game on the screen, if there is one.</summary>
    public static string? TryGetLoggingGameMode() =>
        Scene.Find<GameScreen>()?.Intent is { Info: { } info } intent
            ? GetLoggingGameMode(info.GameLogicComponentsProvider.GameMode(), intent.Tutorial)
            : GameTypeNone;

    /// <summary>Names the journey whose level is on the screen; null in all other games, and without one.</summary>
    public static string? TryGetActiveJourneyIdIfPlaying() =>
        TryGetLoggingGameMode() == GameTypeJourney
            ? SingleInstance<ProgressionEventManager>.Instance?.GetActiveEventSaveData()?.Id.ToString(CultureInfo.InvariantCulture)
            : null;
}
