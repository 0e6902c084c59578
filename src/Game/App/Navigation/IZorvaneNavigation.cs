using Corvantis.UI;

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
    /// <summary>Shows a tab of the lobby; without a type the default one.</summary>
    void PushLobby(bool fade, LobbyScreen? screenType, bool animated, string source, bool skipPopups);
}
