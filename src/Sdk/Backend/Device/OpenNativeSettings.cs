namespace Corvantis;

/// <summary>Opens the system settings. Not supported on Linux.</summary>
public static class OpenNativeSettings
{
    /// <summary>Opens the settings. Returns false if this is not possible.</summary>
    public static bool Open()
    {
        var isOpen = WebLinks.OpenSystemSettings();
        if (!isOpen) Logger.Log("[QRVSDK] The system settings cannot be opened");
        return isOpen;
    }
}
