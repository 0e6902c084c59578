namespace Corvantis;

/// <summary>Opens the system settings, where the player can manage the game's permissions.</summary>
public static class OpenNativeSettings
{
    /// <summary>Opens the settings. Returns false if this is not possible.</summary>
    public static bool Open()
    {
        var isOpen = WebLinks.OpenSystemSettings();
        if (!isOpen) Logger.Log("[QRVSDK] This system has no settings that the game can open");
        return isOpen;
    }
}
