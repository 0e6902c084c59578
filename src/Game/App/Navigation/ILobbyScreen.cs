namespace Zorvane.Scripts.Screens;

/// <summary>The lobby tabs.</summary>
public enum LobbyScreen { Home = 0, ProgressionEvent = 2, Classic = 3, Daily = 4, Missions = 5, PlantRoom = 6 }

/// <summary>A screen that belongs to a lobby tab.</summary>
public interface ILobbyScreen
{
    LobbyScreen LobbyType { get; }
    /// <summary>Suppresses journey popups until the tab is hidden.</summary>
    void SetSkipPopupsFlag();
}
