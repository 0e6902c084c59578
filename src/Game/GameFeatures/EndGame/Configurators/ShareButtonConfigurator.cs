using System.Globalization;

namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Sets the message that the share button copies, or hides the button if there is nothing to share.</summary>
public sealed class ShareButtonConfigurator(GameLogic.GameMode gameMode, GameControllerVexo game)
    : IEndGameScreenConfigurator
{
    public void Configure(EndGameScreen screen, GameFinalResult result)
    {
        if (!screen.TryGetShareButton(out var button)) return;
        var config = ZorvaneConfig.ShareButtonEnabledConfig ?? new();
        Func<string>? message = gameMode switch
        {
            GameLogic.GameMode.Journey when config.JourneyWin && result.Success =>
                () => Localization.Translate("Share/WinLevelJourney").Replace("{LEVEL}", Text(game.GameInfo.LevelInfo?.Number ?? 0)),
            GameLogic.GameMode.DailyChallenge when config.DcWin && result.Success && IsTodaysChallenge() =>
                () => Localization.Translate("Share/WinDailyChallenge"),
            GameLogic.GameMode.Classic when config.NewHighScore && result.HighScoreWasBeaten =>
                () => Localization.Translate("Share/HighScoreMessage").Replace("{SCORE}", Text(result.Score)),
            _ => null,
        };
        button.Initialize(message, GetLogShareEvent());
    }

    /// <summary>Whether the game is today's daily challenge in the player's time zone.</summary>
    bool IsTodaysChallenge() => game.GameIntent.Challenge is { } challenge && challenge.Date.Date == Time.Local.Date;

    Event GetLogShareEvent() => new()
    {
        Name = AnalyticEvents.ScreenInteraction,
        GameType = ZorvaneAnalytics.GetLoggingGameMode(gameMode, isTutorial: false),
        ScreenName = gameMode == GameLogic.GameMode.Journey ? ScreenNames.JourneyEnd : ScreenNames.GameEndScreen,
        ArgumentType = "screen_element",
        ArgumentValue = "share_button",
    };

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
