namespace Zorvane.Scripts.Screens;

/// <summary>Base class for the intents of lobby screens.</summary>
public abstract class LobbyScreenIntent<T> where T : LobbyScreenIntent<T>
{
    /// <summary>
    /// Whether to suppress the journey's popups until the screen is hidden. Has no effect on the journey tab itself.
    /// </summary>
    public bool SkipPopups { get; set; }
    /// <summary>Whether to use the template for lobbies that open on the journey, if the screen has one.</summary>
    public bool NewNavigation { get; set; }
}

/// <summary>The intent of tabs without further parameters.</summary>
public sealed class EmptyLobbyScreenIntent : LobbyScreenIntent<EmptyLobbyScreenIntent>;
