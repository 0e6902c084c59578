namespace Zorvane.Scripts.Screens;

/// <summary>Asks the player to confirm that they want to skip the tutorial.</summary>
public sealed class PopupSkipTutorialScreen : SimplePopup
{
    public override Event ScreenShownEvent() => new()
    {
        GameType = ZorvaneAnalytics.GetLoggingGameMode(GameLogic.GameMode.Classic, isTutorial: true),
        ScreenName = ScreenNames.GetScreenNameByTutorialMode(GameLogic.ScoreMode.Basic),
        ArgumentType = "stage",
        ArgumentValue = "Skip",
        Subgame = SDK.Analytics.Subgame,
    };
}
