namespace Zorvane.Scripts.Screens;

/// <summary>The game's main navigation between lobby, games and journey.</summary>
public interface IZorvaneNavigation : INavigation
{
    /// <summary>Blocks input until the returned object is disposed.</summary>
    InputLocker LockInput(string key);

    /// <summary>Opens a game after showing the ads for its placement. Exceptions are logged.</summary>
    void PushNewGame(GameIntent intent, string placement, Action<AdShowResultExtended>? onAdWatched, bool skipOfflineBlockCheck);

    /// <summary>Opens a game immediately, above the lobby.</summary>
    void PushNewGameWithoutAD(GameIntent intent);

    /// <summary>Opens a tab of the lobby; the default one if the type is null or not available.</summary>
    void PushLobby(bool fade, LobbyScreen? screenType, bool animated, string source, bool skipPopups);

    /// <summary>Replaces all screens with the journey. If the intent is null, a journey screen that is already open is kept.</summary>
    void SwitchToProgressionScreen(ProgressionEventMapIntent? intent, bool animated);

    /// <summary>Opens the journey's awards in place of the top screen, or of the journey screen and everything above it.</summary>
    void PushNewAwardsScreen(ProgressionEventMapIntent intent);

    /// <summary>Briefly covers the screen with a fading overlay to hide abrupt changes.</summary>
    void PushFadeScreen();
}
