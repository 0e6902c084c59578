using System.Globalization;

namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Sets the message that the share button copies, or hides the button if there is nothing to share.</summary>
public sealed class ShareButtonConfigurator(GameLogic.GameMode gameMode, GameControllerVexo game)
    : IEndGameScreenConfigurator
{
    public void Configure(EndGameScreen screen, GameFinalResult result)
    {
        if (!screen.TryGetShareButton(out var button)) return;

        button.Initialize(ChooseMessage(result), GetLogShareEvent());
    }

    /// <summary>Returns a function that creates the message, or null if there is nothing to share.</summary>
    Func<string>? ChooseMessage(GameFinalResult result)
    {
        var config = ZorvaneConfig.ShareButtonEnabledConfig ?? new();
        return gameMode switch
        {
            GameLogic.GameMode.Journey when config.JourneyWin && result.Success => CreateLevelMessage,
            GameLogic.GameMode.DailyChallenge when config.DcWin && result.Success && IsTodaysChallenge() =>
                static () => Localization.Translate("Share/WinDailyChallenge"),
            GameLogic.GameMode.Classic when config.NewHighScore && result.HighScoreWasBeaten =>
                () => Localization.Translate("Share/HighScoreMessage").Replace("{SCORE}", Text(result.Score)),
            _ => null,
        };
    }

    string CreateLevelMessage()
    {
        var level = game.GameInfo.LevelInfo?.Number ?? 0;
        return Localization.Translate("Share/WinLevelJourney").Replace("{LEVEL}", Text(level));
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
