namespace Zorvane.Scripts.Screens;

/// <summary>Base class of the lobby tabs' intents.</summary>
public abstract class LobbyScreenIntent<T> where T : LobbyScreenIntent<T>
{
    /// <summary>Whether to suppress the journey's popups until the tab is hidden.</summary>
    public bool SkipPopups { get; set; }
    /// <summary>Whether the lobby starts with the journey. Some tabs have a different template for that.</summary>
    public bool NewNavigation { get; set; }
}

/// <summary>For tabs without further parameters.</summary>
public sealed class EmptyLobbyScreenIntent : LobbyScreenIntent<EmptyLobbyScreenIntent>;
