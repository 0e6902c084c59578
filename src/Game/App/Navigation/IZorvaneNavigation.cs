namespace Zorvane.Scripts.Screens;

/// <summary>The game's main navigation between the lobby, games and the journey.</summary>
public interface IZorvaneNavigation : INavigation
{
    /// <summary>Blocks input until the returned object is disposed.</summary>
    InputLocker LockInput(string key);

    /// <summary>
    /// Opens a game after showing any ads that are due. The game does not open if it is blocked because the player is
    /// offline, or if the player has moved on in the meantime. Exceptions are logged.
    /// </summary>
    void PushNewGame(
        GameIntent intent, string placement, Action<AdShowResultExtended>? onAdWatched, bool skipOfflineBlockCheck);

    /// <summary>
    /// Closes all screens except the lobby and opens a game, without showing ads. If the intent has no game info,
    /// returns to the bottom screen of the stack instead.
    /// </summary>
    void PushNewGameWithoutAD(GameIntent intent);

    /// <summary>
    /// Opens a lobby tab, or the default one if it is unavailable. If <paramref name="screenType"/> is null, returns to
    /// the current tab, or opens the default one if there is none.
    /// </summary>
    void PushLobby(bool fade, LobbyScreen? screenType, bool animated, string source, bool skipPopups);

    /// <summary>
    /// Replaces all screens with the journey, or opens the lobby if the journey is unavailable. If the intent is null
    /// and the journey is already open, returns to that screen instead.
    /// </summary>
    void SwitchToProgressionScreen(ProgressionEventMapIntent? intent, bool animated);

    /// <summary>
    /// Opens the journey's awards screen in place of the top screen. If other screens are open on top of the journey,
    /// replaces all screens.
    /// </summary>
    void PushNewAwardsScreen(ProgressionEventMapIntent intent);

    /// <summary>Briefly covers the screen with a translucent overlay to soften abrupt changes.</summary>
    void PushFadeScreen();
}
