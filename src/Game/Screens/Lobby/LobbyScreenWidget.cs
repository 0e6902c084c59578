namespace Zorvane.Scripts.Screens;

/// <summary>A part of a lobby tab that shows the state of some feature.</summary>
public abstract class LobbyScreenWidget : Component
{
    /// <summary>The tab that the widget lies on.</summary>
    public LobbyScreen LobbyType { protected get; set; }

    /// <summary>Shows how things stand now. Called whenever the player comes back to the tab.</summary>
    public abstract void Refresh();
}
