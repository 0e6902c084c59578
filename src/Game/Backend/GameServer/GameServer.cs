namespace Corvantis.GameServer;

/// <summary>
/// Stands in for the link with the game server: nothing leaves the program, and every start-up call succeeds and brings the settings
/// that are on the device already.
/// </summary>
public class GameServer
{
    const string ForceUpdateKey = "QRV_GameServer_ForceUpdate";

    TaskCompletionSource<InitCallResponse> initCall = new();

    public int ApiLevel = 4;
    public string BuildVariant = "default";

    public event Action<InitCallResponse>? InitCallCompleted;

    public Task<InitCallResponse> InitCallTask => initCall.Task;
    public bool DebugMode { get; private set; }
    public string InstallId => KeptId("QRV_GameServer_InstallId");
    public string ExternalId => KeptId("QRV_GameServer_ExternalId");

    /// <summary>The server refuses this version.</summary>
    public bool ShowForceUpdatePopup
    {
        get => Prefs.GetString(ForceUpdateKey) == App.Version;
        set => Prefs.SetString(ForceUpdateKey, value ? App.Version : "");
    }

    /// <summary>Starts the start-up call and returns at once.</summary>
    public void Init(GameServerConfig? config)
    {
        if (config is null)
        {
            Logger.LogError("[QRVSDK][GameServer] Failed to initialize. Config is null");
            return;
        }
        Complete(new() { Settings = SimpleStorage.Instance.Load<Dictionary<string, object?>>(RemoteConfig.SimpleStorageKey, null) ?? [] });
    }

    /// <summary>Calls the handler after every start-up call, and at once when one is complete.</summary>
    public void RegisterInitCallHandler(Action<InitCallResponse> handler)
    {
        InitCallCompleted += handler;
        if (InitCallTask.IsCompletedSuccessfully) Log.Guard(() => handler(InitCallTask.Result));
    }

    protected async void Complete(InitCallResponse response)
    {
        await Time.NextFrame();
        DebugMode = response.Debug;
        SDK.RemoteConfig.NewValuesFetched(response.Settings);
        InitCallCompleted.SafeInvoke(response);
        if (initCall.Task.IsCompleted) initCall = new();
        initCall.SetResult(response);
    }

    static string KeptId(string key)
    {
        if (!Prefs.Has(key)) Prefs.SetString(key, Guid.NewGuid().ToString());
        return Prefs.GetString(key);
    }
}
