namespace Corvantis.GameServer;

/// <summary>The start-up call, which brings the token, the settings and the addresses of all other content.</summary>
public partial class GameServer
{
    readonly Dictionary<string, string> customAttributes = [];
    TaskCompletionSource<InitCallResponse> initCall = new();

    public event Action<InitCallResponse>? InitCallCompleted;
    /// <summary>The server wants no further try; tells the code of its refusal.</summary>
    public event Action<long>? InitCallFailed { add { } remove { } }

    /// <summary>Ends with the next success; while the call is refused it goes on.</summary>
    public Task<InitCallResponse> InitCallTask => initCall.Task;
    public bool DebugMode { get; private set; }

    /// <summary>Starts the start-up call and returns at once.</summary>
    public void Init(GameServerConfig? config)
    {
        if (config is null)
        {
            Logger.LogError($"{Tag} Failed to initialize. Config is null");
            return;
        }
        Config = config;
        Complete(new() { Settings = SimpleStorage.Instance.Load<Dictionary<string, object?>>(RemoteConfig.SimpleStorageKey, null) ?? [] });
    }

    /// <summary>Calls the handler after every start-up call, and at once when one is complete.</summary>
    public void RegisterInitCallHandler(Action<InitCallResponse> handler)
    {
        InitCallCompleted += handler;
        if (InitCallTask.IsCompletedSuccessfully) Log.Guard(() => handler(InitCallTask.Result));
    }

    /// <summary>The next start-up call tells it.</summary>
    public void SetCustomAttribute(string key, string value) => customAttributes[key] = value;

    /// <summary>Asks for another start-up call.</summary>
    public void ForceReinit() { }

    /// <summary>Ends the wait for the next try.</summary>
    public void ForceRetryInit() { }

    async void Complete(InitCallResponse response)
    {
        await Time.NextFrame();
        DebugMode = response.Debug?.Enabled ?? false;
        SDK.RemoteConfig.NewValuesFetched(response.Settings!);
        InitCallCompleted.SafeInvoke(response);
        if (initCall.Task.IsCompleted) initCall = new();
        initCall.SetResult(response);
    }
}
