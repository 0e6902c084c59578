using Corvantis.Network;

namespace Corvantis.GameServer;

/// <summary>The start-up call, which brings the token, the settings and the addresses of all other content.</summary>
public partial class GameServer
{
    /// <summary>An older answer is asked for again when the player comes back.</summary>
    public const int InitCallCooldownInSeconds = 120;

    const int Refused = 422, MostRefusals = 3;
    const int RetryStep = 10, LongestRetryWait = 120, ReinitCheckMilliseconds = 1000;

    readonly Dictionary<string, string> customAttributes = [];
    TaskCompletionSource<InitCallResponse> initCallTCS = new();
    CancellationTokenSource? initCallCooldownCts;
    DateTime initCallCompletedTime;
    bool shouldReinit;

    /// <summary>Raised after every success, before <see cref="InitCallTask"/> ends.</summary>
    public event Action<InitCallResponse>? InitCallCompleted;
    /// <summary>The server wants no further try; tells the code of its refusal.</summary>
    public event Action<long>? InitCallFailed;

    /// <summary>Ends with the next success, however many failures and refusals come before it.</summary>
    public Task<InitCallResponse> InitCallTask => initCallTCS.Task;
    /// <summary>This install belongs to a tester.</summary>
    public bool DebugMode { get; private set; }

    /// <summary>Calls the server, and from then on whenever there is a reason. Returns at once.</summary>
    public void Init(GameServerConfig? config)
    {
        if (config is null) LogCannotStart("Config is null");
        else if (config.AppId == "") LogCannotStart("AppId is not set");
        else if (!Uri.TryCreate(config.ServerUrl, UriKind.Absolute, out var server) || server.Scheme is not ("http" or "https"))
            LogCannotStart($"Invalid server url \"{config.ServerUrl}\"");
        else
        {
            Config = config;
            if (HttpClient is EngineHttpClient client) client.BaseUri ??= server;
            SDK.LifecycleHelper!.OnApplicationPauseEvent += (paused, _) => ReinitAfter(!paused);
            SDK.LifecycleHelper.OnApplicationFocusEvent += ReinitAfter;
            IDFAHelper.ForceRefreshed += ForceReinit;
            shouldReinit = true;
            TaskExtensions.RunTask(KeepInitialised);
        }
    }

    /// <summary>Calls the handler after every start-up call, and at once when one is complete.</summary>
    public void RegisterInitCallHandler(Action<InitCallResponse> handler)
    {
        InitCallCompleted += handler;
        if (InitCallTask.IsCompletedSuccessfully) Log.Guard(() => handler(InitCallTask.Result));
    }

    /// <summary>The next start-up call tells it.</summary>
    public void SetCustomAttribute(string key, string value) => customAttributes[key] = value;

    /// <summary>Asks for another start-up call, also after the server wanted none.</summary>
    public void ForceReinit() => shouldReinit = true;

    /// <summary>Ends a wait for the next try.</summary>
    public void ForceRetryInit() => initCallCooldownCts?.Cancel();

    static void LogCannotStart(string reason) => Logger.LogError($"{Tag} Failed to initialize. {reason}");

    void ReinitAfter(bool returned)
    {
        // The answer of another day is old, also when the clock was put back to this one.
        if (returned && InitCallTask.IsCompleted && (Time.Utc - initCallCompletedTime).Duration().TotalSeconds > InitCallCooldownInSeconds)
            shouldReinit = true;
    }

    async Task KeepInitialised()
    {
        // The application starts in the first frame, and those who wait for the answer have to be there.
        await Time.NextFrame();
        await Time.NextFrame();
        while (true)
        {
            if (!shouldReinit)
            {
                await Time.Delay(ReinitCheckMilliseconds);
                continue;
            }
            // Whoever still waits for a refused call gets the answer of this one.
            if (InitCallTask.IsCompleted) initCallTCS = new();
            await InitCall();
        }
    }

    /// <summary>Tries until the server answers or wants no further try.</summary>
    async Task InitCall()
    {
        var refusals = 0;
        for (var attempt = 1; ; attempt++)
        {
            var isInstall = Token() == "";
            var request = await CreateInitCallRequest(isInstall);
            shouldReinit = false;
            var started = StartupTime.GetTimeFromStartup();
            var response = await HttpClient.SendAsync<BaseInitCallRequest, InitCallResponse, GameServerErrorResponse>(
                PathOf(isInstall ? "/install_init" : "/init"), HttpMethod.Post, request);
            Log.Guard(() => LogAttempt(isInstall, attempt, started, response));
            if (response.IsSuccessful && (!isInstall || TryKeepToken(response.Data!.Token)))
            {
                ProcessSuccessfullInitResponse(response.Data!);
                return;
            }
            if (response.HttpStatusCode == Refused && EndsCall(response.ErrorData ?? new(), ++refusals)) return;
            using (initCallCooldownCts = new()) await SDK.RetryCooldown(RetryStep * attempt, LongestRetryWait, initCallCooldownCts);
            initCallCooldownCts = null;
        }
    }

    /// <summary>Learns from a refusal. True when no other try makes sense.</summary>
    bool EndsCall(GameServerErrorResponse error, int refusals)
    {
        var code = error.ErrorCode;
        var isLast = refusals == MostRefusals;
        Log.Error(isLast
            ? $"{Tag} /api/init failed for more than three times. No more retries"
            : $"{Tag} /api/init failed. Code {code} \"{error.Message}\"");
        if (code == ErrorCodes.UpdateRequired) ShowForceUpdatePopup = true;
        if (error.RefusesToken) InvalidateToken();
        if (!isLast && code is not (ErrorCodes.UpdateRequired or ErrorCodes.UserBanned)) return false;
        InitCallFailed.SafeInvoke(code);
        return true;
    }

    /// <summary>Services get their settings before those who wait for the server go on.</summary>
    void ProcessSuccessfullInitResponse(InitCallResponse response)
    {
        initCallCompletedTime = Time.Utc;
        ShowForceUpdatePopup = false;
        DebugMode = response.Debug?.Enabled ?? false;
        // An answer that says nothing of the settings leaves the last ones in force.
        if (response.Settings is { } settings) Log.Guard(() => SDK.RemoteConfig.NewValuesFetched(settings));
        else SDK.RemoteConfig.NothingNewFetched();
        InitCallCompleted.SafeInvoke(response);
        Log.Guard(() => SDK.CloudSave.Init(response.Progress));
        initCallTCS.SetResult(response);
    }

    static void LogAttempt(
        bool isInstall, int attempt, long started, ResponseMessage<InitCallResponse, GameServerErrorResponse> response)
    {
        var payload = PayloadOf(response);
        payload["count"] = attempt;
        payload["time_from_startup"] = started;
        SDK.Analytics.LogEvent(isInstall ? AnalyticEvents.InstallInitCallCompleted : AnalyticEvents.InitCallCompleted, payload);
    }
}
