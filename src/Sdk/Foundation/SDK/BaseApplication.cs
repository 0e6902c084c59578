namespace Corvantis;

/// <summary>Initialises the SDK when the scene is created, and starts the application in the first frame.</summary>
public class BaseApplication : Component
{
    const string EnableDebugLogsKey = "QRV_SDK_EnableDebugLogs";

    static BaseApplication() => Statics.OnReset(static () => Instance = null);

    public static BaseApplication? Instance { get; private set; }

    /// <summary>Whether the SDK logs more than errors. The setting is saved across launches.</summary>
    public bool EnableDebugLogs
    {
        get => PrefsEx.GetBool(EnableDebugLogsKey, SDK.Settings.DebugLogsEnabled);
        set
        {
            PrefsEx.SetBool(EnableDebugLogsKey, value);
            Prefs.Save();
            UpdateDebugLogsSettings();
        }
    }

    public void UpdateDebugLogsSettings() => SDK.Settings.DebugLogsEnabled = EnableDebugLogs;
    public void ToggleDebugLogs() => EnableDebugLogs = !EnableDebugLogs;

    protected override void OnCreated()
    {
        Instance = this;
        UpdateDebugLogsSettings();
        SDK.Init(Resources.Load<GameServerConfig>("GameServerConfig"));
    }

    protected sealed override void OnFirstFrame() => AppStart();

    protected virtual void AppStart() { }
}
