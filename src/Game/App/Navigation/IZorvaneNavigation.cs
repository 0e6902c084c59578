namespace Zorvane.Scripts.Screens;

/// <summary>The tabs of the lobby.</summary>
public enum LobbyScreen { Home = 0, ProgressionEvent = 2, Classic = 3, Daily = 4, Missions = 5, PlantRoom = 6 }

/// <summary>A screen that is a tab of the lobby.</summary>
public interface ILobbyScreen
{
    LobbyScreen LobbyType { get; }
    void SetSkipPopupsFlag();
}

/// <summary>The game's ways through its screens.</summary>
public interface IZorvaneNavigation : INavigation
{
    /// <summary>Blocks input until the answer is disposed of.</summary>
    InputLocker LockInput(string key);

    /// <summary>Opens a game after the adverts that its place asks for. Failures are logged.</summary>
    void PushNewGame(GameIntent intent, string placement, Action<AdShowResultExtended>? onAdWatched, bool skipOfflineBlockCheck);

    /// <summary>Opens a game at once, above the lobby.</summary>
    void PushNewGameWithoutAD(GameIntent intent);

    /// <summary>Shows a tab of the lobby; without a type the default one.</summary>
    void PushLobby(bool fade, LobbyScreen? screenType, bool animated, string source, bool skipPopups);
}
