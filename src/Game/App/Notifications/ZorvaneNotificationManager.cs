namespace Zorvane.Scripts.Managers;

/// <summary>Stands in for the game's notifications: it plans none, and none has opened the game.</summary>
public sealed class ZorvaneNotificationManager
{
    public void Initialize() { }

    /// <summary>Runs the action of the notification that the game was opened from; false without one.</summary>
    public bool ProcessPendingPushOnAppStart() => false;
}
