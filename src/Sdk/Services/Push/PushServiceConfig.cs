namespace Corvantis.Push;

/// <summary>How the game uses the push service. Set when the game is built for its publisher.</summary>
public sealed class PushServiceConfig : Asset
{
    /// <summary>By which the service knows the game.</summary>
    public string appId = "zorvane";
    /// <summary>Asks for the permission some time after the start.</summary>
    public bool askPermissionOnStart = true;
    /// <summary>In seconds.</summary>
    public float askPermissionDelay = 4;
    /// <summary>A notification that comes while the game is in front is not shown.</summary>
    public bool disableInFocusNotifications;
}
