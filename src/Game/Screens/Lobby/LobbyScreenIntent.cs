namespace Zorvane.Scripts.Screens;

/// <summary>Base class for the intents of lobby tabs.</summary>
public abstract class LobbyScreenIntent<T> where T : LobbyScreenIntent<T>
{
    /// <summary>Whether to suppress the journey's popups until the tab is hidden.</summary>
    public bool SkipPopups { get; set; }
    /// <summary>Whether the lobby opens on the journey. Some tabs use a different template in that case.</summary>
    public bool NewNavigation { get; set; }
}

/// <summary>The intent of tabs without further parameters.</summary>
public sealed class EmptyLobbyScreenIntent : LobbyScreenIntent<EmptyLobbyScreenIntent>;
