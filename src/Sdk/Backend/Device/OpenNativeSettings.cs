namespace Corvantis;

/// <summary>Shows the player where the system keeps what it allows to the game.</summary>
public static class OpenNativeSettings
{
    /// <summary>False when the system has no such page.</summary>
    public static bool Open()
    {
        var isOpen = WebLinks.OpenSystemSettings();
        if (!isOpen) Logger.Log("[QRVSDK] This system has no settings that the game could open");
        return isOpen;
    }
}
