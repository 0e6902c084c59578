namespace Zorvane.Scripts.Screens;

/// <summary>The tabs of the lobby.</summary>
public enum LobbyScreen { Home = 0, ProgressionEvent = 2, Classic = 3, Daily = 4, Missions = 5, PlantRoom = 6 }

/// <summary>A screen that is a tab of the lobby.</summary>
public interface ILobbyScreen
{
    LobbyScreen LobbyType { get; }
    /// <summary>Suppresses the popups about the journey until the tab is hidden.</summary>
    void SetSkipPopupsFlag();
}
