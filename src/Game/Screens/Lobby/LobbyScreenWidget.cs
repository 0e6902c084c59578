namespace Zorvane.Scripts.Screens;

/// <summary>A widget on a lobby screen that shows the state of a feature.</summary>
public abstract class LobbyScreenWidget : Component
{
    /// <summary>The lobby screen that contains the widget.</summary>
    public LobbyScreen LobbyType { protected get; set; }

    /// <summary>Updates the widget, for example when the player returns to the screen.</summary>
    public abstract void Refresh();
}
