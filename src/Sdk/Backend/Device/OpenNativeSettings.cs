namespace Corvantis;

/// <summary>Opens the system settings where the player manages the game's permissions.</summary>
public static class OpenNativeSettings
{
    /// <summary>Opens the settings. Returns false if the system has no settings that the game can open.</summary>
    public static bool Open()
    {
        var isOpen = WebLinks.OpenSystemSettings();
        if (!isOpen) Logger.Log("[QRVSDK] This system has no settings that the game can open");
        return isOpen;
    }
}
