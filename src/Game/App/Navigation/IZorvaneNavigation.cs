namespace Zorvane.Scripts.Screens;

/// <summary>The game's ways through its screens.</summary>
public interface IZorvaneNavigation : INavigation
{
    /// <summary>Blocks input until the answer is disposed of.</summary>
    InputLocker LockInput(string key);

    /// <summary>Opens a game after the adverts that its place asks for. Failures are logged.</summary>
    void PushNewGame(GameIntent intent, string placement, Action<AdShowResultExtended>? onAdWatched, bool skipOfflineBlockCheck);

    /// <summary>Opens a game at once, above the lobby.</summary>
    void PushNewGameWithoutAD(GameIntent intent);

    /// <summary>Shows a tab of the lobby; without a type, or for one that is missing, the default one.</summary>
    void PushLobby(bool fade, LobbyScreen? screenType, bool animated, string source, bool skipPopups);

    /// <summary>Shows the journey in the place of all screens. Without an intent one that is there already stays.</summary>
    void SwitchToProgressionScreen(ProgressionEventMapIntent? intent, bool animated);

    /// <summary>Shows the awards of the journeys in the place of the top screen, or of the journey with all that lies on it.</summary>
    void PushNewAwardsScreen(ProgressionEventMapIntent intent);

    /// <summary>Hides what changes on the screen for a moment.</summary>
    void PushFadeScreen();
}
