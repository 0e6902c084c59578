namespace Corvantis.Push;

/// <summary>The game's settings for the push service.</summary>
public sealed class PushServiceConfig : Asset
{
    /// <summary>Identifies the game to the push service.</summary>
    public string appId = "zorvane";
    /// <summary>Whether to ask for permission shortly after launch.</summary>
    public bool askPermissionOnStart = true;
    /// <summary>How long after launch to ask for permission, in seconds.</summary>
    public float askPermissionDelay = 4;
    /// <summary>Whether to hide notifications that arrive while the game is in the foreground.</summary>
    public bool disableInFocusNotifications;
}
