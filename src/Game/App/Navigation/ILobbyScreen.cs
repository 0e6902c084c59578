namespace Zorvane.Scripts.Screens;

/// <summary>The screens of the lobby: its tabs and the plant room.</summary>
public enum LobbyScreen { Home = 0, ProgressionEvent = 2, Classic = 3, Daily = 4, Missions = 5, PlantRoom = 6 }

/// <summary>A screen of the lobby, such as one of its tabs.</summary>
public interface ILobbyScreen
{
    LobbyScreen LobbyType { get; }
    /// <summary>
    /// Suppresses popups about the journey until the screen is hidden. Has no effect on the journey tab itself.
    /// </summary>
    void SetSkipPopupsFlag();
}
