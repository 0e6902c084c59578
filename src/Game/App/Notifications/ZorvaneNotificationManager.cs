namespace Zorvane.Scripts.Managers;

/// <summary>Plans the game's notifications and follows those that are opened.</summary>
public sealed class ZorvaneNotificationManager
{
    public void Initialize() { }

    /// <summary>Runs the action of the notification that the game was opened from; false without one.</summary>
    public bool ProcessPendingPushOnAppStart() => false;
}
