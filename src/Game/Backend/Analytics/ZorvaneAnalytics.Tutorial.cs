public sealed partial class ZorvaneAnalytics
{
    /// <summary>One step of the way on which new players learn the game.</summary>
    public static void LogTutorialEvent(string argumentValue) =>
        SDK.Analytics.LogEvent("User_Funnel", "ftue", argumentValue, gameType: "Tutorial", screenName: "Tutorial",
            new Dictionary<string, string?> { ["funnel_length"] = "" });

    /// <summary>What a game is called; the classic game needs no name.</summary>
    public static string? GetLoggingGameMode(GameLogic.GameMode mode, bool isTutorial) => isTutorial ? "Tutorial" : mode switch
    {
        GameLogic.GameMode.DailyChallenge => "Daily_Challenge",
        GameLogic.GameMode.Journey => "Journey",
        GameLogic.GameMode.Minigame => "Minigame",
        GameLogic.GameMode.BonusLevel => "Bonus_Level",
        _ => null,
    };

    /// <summary>The same for the game on the screen, if there is one.</summary>
    public static string? TryGetLoggingGameMode() =>
        Scene.Find<GameScreen>()?.Intent is { Info: { } info } intent
            ? GetLoggingGameMode(info.GameLogicComponentsProvider.GameMode(), intent.Tutorial)
            : null;
}
