using Corvantis.Network;

namespace Corvantis.GameServer;

/// <summary>Makes the init call, which registers new installs and fetches data such as remote config.</summary>
public partial class GameServer
{
    /// <summary>
    /// If the player returns to the game within this many seconds after a successful init call, the call is not
    /// repeated.
    /// </summary>
    public const int InitCallCooldownInSeconds = 120;

    const int RefusedStatusCode = 422;
    const int MaxRefusals = 3;
    /// <summary>The delay before the first retry. It grows by the same time with each further attempt.</summary>
    const int RetryStepSeconds = 10;
    const int MaxRetryDelaySeconds = 120;
    const int ReinitCheckMilliseconds = 1000;

    readonly Dictionary<string, string> customAttributes = [];
    TaskCompletionSource<InitCallResponse> initCallTCS = new();
    /// <summary>Cancelled to skip the rest of the delay before the next retry.</summary>
    CancellationTokenSource retryDelayCts = new();
    DateTime initCallCompletedTime;
    /// <summary>Whether another init call has been requested.</summary>
    bool shouldReinit;

    /// <summary>Raised after every successful init call, before <see cref="InitCallTask"/> completes.</summary>
    public event Action<InitCallResponse>? InitCallCompleted;
    /// <summary>
    /// Raised when the server has refused the init call and it will not be retried. Passes the error code.
    /// </summary>
    public event Action<long>? InitCallFailed;

    /// <summary>
    /// Completes when the init call succeeds, no matter how many attempts that takes. Replaced when a successful call
    /// is repeated.
    /// </summary>
    public Task<InitCallResponse> InitCallTask => initCallTCS.Task;
    /// <summary>
    /// Whether this install belongs to a tester, according to the last init response; false before the first one.
    /// </summary>
    public bool DebugMode { get; private set; }

    /// <summary>
    /// Makes the init call in the background, and repeats it when necessary. Only logs an error if the config is
    /// invalid.
    /// </summary>
    public void Init(GameServerConfig? config)
    {
        if (config is null)
        {
            LogCannotStart("Config is null");
            return;
        }
        if (config.AppId == "")
        {
            LogCannotStart("AppId is not set");
            return;
        }

        var isUrl = Uri.TryCreate(config.ServerUrl, UriKind.Absolute, out var server);
        if (!isUrl || server!.Scheme is not ("http" or "https"))
        {
            LogCannotStart($"Invalid server url \"{config.ServerUrl}\"");
            return;
        }

        Config = config;
        if (HttpClient is EngineHttpClient client) client.BaseUri ??= server;
        SDK.LifecycleHelper!.OnApplicationPauseEvent += (paused, _) => ReinitIfOutdated(!paused);
        SDK.LifecycleHelper.OnApplicationFocusEvent += ReinitIfOutdated;
        IDFAHelper.ForceRefreshed += ForceReinit;

        TaskExtensions.RunTask(RunInitCalls);
    }

    /// <summary>
    /// Calls the handler after every successful init call, and also immediately if <see cref="InitCallTask"/> has
    /// already completed.
    /// </summary>
    public void RegisterInitCallHandler(Action<InitCallResponse> handler)
    {
        InitCallCompleted += handler;
        if (InitCallTask.IsCompletedSuccessfully) Log.Guard(() => handler(InitCallTask.Result));
    }

    /// <summary>Sets an attribute that is sent with all further init calls until the game is closed.</summary>
    public void SetCustomAttribute(string key, string value) => customAttributes[key] = value;

    /// <summary>Requests another init call, even if the server has refused the last one.</summary>
    public void ForceReinit() => shouldReinit = true;

    /// <summary>Skips the wait before the next retry.</summary>
    public void ForceRetryInit() => retryDelayCts.Cancel();

    static void LogCannotStart(string reason) => Logger.LogError($"{Tag} Failed to initialize. {reason}");

    /// <summary>Requests another init call if the player has returned and the last response is too old.</summary>
    void ReinitIfOutdated(bool hasReturned)
    {
        if (!hasReturned || !InitCallTask.IsCompleted) return;

        // Use the absolute difference, because the clock may have been set back since the last response.
        var sinceLastResponse = (Time.Utc - initCallCompletedTime).Duration();
        if (sinceLastResponse.TotalSeconds > InitCallCooldownInSeconds) shouldReinit = true;
    }

    async Task RunInitCalls()
    {
        // Wait two frames: the app starts in the first one and registers its handlers.
        await Time.NextFrame();
        await Time.NextFrame();

        while (true)
        {
            // If the last call was refused, its task is still pending. Keep it, so that waiting callers receive the
            // response to this call.
            if (InitCallTask.IsCompleted) initCallTCS = new();
            await InitCall();

            while (!shouldReinit) await Time.Delay(ReinitCheckMilliseconds);
        }
    }

    /// <summary>Makes the init call, retrying until it succeeds or <see cref="HandleRefusal"/> ends it.</summary>
    async Task InitCall()
    {
        var refusals = 0;
        for (var attempt = 1; ; attempt++)
        {
            var isInstall = Token() == "";
            shouldReinit = false;   // changes made from now on may not be part of this request and need another one
            var request = await CreateInitCallRequest(isInstall);

            var timeFromStartup = StartupTime.GetTimeFromStartup();
            var path = PathOf(isInstall ? "/install_init" : "/init");
            var response = await HttpClient.SendAsync<BaseInitCallRequest, InitCallResponse, GameServerErrorResponse>(
                path, HttpMethod.Post, request);
            Log.Guard(() => LogAttempt(isInstall, attempt, timeFromStartup, response));

            // A new install needs the token from the response to identify itself from now on.
            var hasSucceeded = response.IsSuccessful && (!isInstall || TrySaveToken(response.Data!.Token));
            if (hasSucceeded)
            {
                ProcessSuccessfulInitResponse(response.Data!);
                return;
            }

            if (response.HttpStatusCode == RefusedStatusCode)
            {
                refusals++;
                var isFinal = HandleRefusal(response.ErrorData ?? new(), refusals);
                if (isFinal) return;
            }

            retryDelayCts = new();
            await SDK.RetryCooldown(RetryStepSeconds * attempt, MaxRetryDelaySeconds, retryDelayCts);
        }
    }

    /// <summary>Handles a refusal. Returns true if the call must not be retried.</summary>
    /// <param name="refusals">How often the server has refused the call, including this time.</param>
    bool HandleRefusal(GameServerErrorResponse error, int refusals)
    {
        var code = error.ErrorCode;
        var isLimitReached = refusals == MaxRefusals;
        Log.Error(isLimitReached
            ? $"{Tag} /api/init failed for more than three times. No more retries"
            : $"{Tag} /api/init failed. Code {code} \"{error.Message}\"");
        if (code == ErrorCodes.UpdateRequired) ShowForceUpdatePopup = true;
        if (error.RefusesToken) InvalidateToken();

        var isFinal = isLimitReached || code is ErrorCodes.UpdateRequired or ErrorCodes.UserBanned;
        if (isFinal) InitCallFailed.SafeInvoke(code);
        return isFinal;
    }

    /// <summary>
    /// Applies a successful response. Remote config is updated before the handlers run, so that they can use the new
    /// values.
    /// </summary>
    void ProcessSuccessfulInitResponse(InitCallResponse response)
    {
        initCallCompletedTime = Time.Utc;
        ShowForceUpdatePopup = false;
        DebugMode = response.Debug?.Enabled ?? false;

        // If the response contains no settings, the current ones stay in effect.
        if (response.Settings is { } settings) Log.Guard(() => SDK.RemoteConfig.NewValuesFetched(settings));
        else SDK.RemoteConfig.NoNewValuesFetched();

        InitCallCompleted.SafeInvoke(response);
        Log.Guard(() => SDK.CloudSave.Init(response.Progress));
        initCallTCS.SetResult(response);
    }

    static void LogAttempt(
        bool isInstall,
        int attempt,
        long timeFromStartup,
        ResponseMessage<InitCallResponse, GameServerErrorResponse> response)
    {
        var payload = PayloadOf(response);
        payload["count"] = attempt;
        payload["time_from_startup"] = timeFromStartup;

        var name = isInstall ? AnalyticEvents.InstallInitCallCompleted : AnalyticEvents.InitCallCompleted;
        SDK.Analytics.LogEvent(name, payload);
    }
}
