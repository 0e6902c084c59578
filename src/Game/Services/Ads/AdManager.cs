namespace Corvantis.Ads;

/// <summary>The SDK's entry to advertising.</summary>
public class AdManager
{
    public bool DebugLogsEnabled
    {
        get => PrefsEx.GetBool("QRV_AdManager_EnableDebugLogs", false);
        set => PrefsEx.SetBool("QRV_AdManager_EnableDebugLogs", value);
    }

    public virtual void Init() { }
}
