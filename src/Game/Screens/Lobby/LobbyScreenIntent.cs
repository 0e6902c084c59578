namespace Zorvane.Scripts.Screens;

/// <summary>What every tab of the lobby is opened with.</summary>
public abstract class LobbyScreenIntent<T> where T : LobbyScreenIntent<T>
{
    /// <summary>The tab keeps the news of the journey to itself until it is hidden.</summary>
    public bool SkipPopups { get; set; }
    /// <summary>The tab stands in the navigation that begins with the journey, and may look another way there.</summary>
    public bool NewNavigation { get; set; }
}

/// <summary>For tabs that need to know nothing more.</summary>
public sealed class EmptyLobbyScreenIntent : LobbyScreenIntent<EmptyLobbyScreenIntent>;
