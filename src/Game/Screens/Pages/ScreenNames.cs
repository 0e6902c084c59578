/*
 * Holds the strings under which analytics reports screens, and picks the tutorial's string from
 * its score mode.
 */
namespace Zorvane.Scripts.Screens;

/// <summary>The names of screens in the analytics.</summary>
public static class ScreenNames
{
    public const string
        GameEndScreen = "Game_End",
        GameScreen = "Game_Screen",
        LobbyScreen = "Lobby",
        MissionsOnboardingLobbyOverlay = "Onboarding_Tasks_Lobby_Overlay",
        MissionsOnboardingTutorialCard = "Onboarding_Tasks_Card",
        RestartPopup = "Restart_Popup",
        SettingsScreen = "Settings",
        TutorialCard = "Tutorial_Card",
        TutorialScreen = "Tutorial";

    /// <summary>
    /// A mode without a case of its own falls back to the general name "Tutorial", so a mode
    /// missing here is reported less precisely instead of throwing.
    /// </summary>
    public static string GetScreenNameByTutorialMode(GameLogic.ScoreMode mode) => mode switch
    {
        GameLogic.ScoreMode.TilesCollect => "Tutorial_Collection_Mode",
        GameLogic.ScoreMode.TargetScore => "Tutorial_Score_Mode",
        _ => TutorialScreen,
    };
}
