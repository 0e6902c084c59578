namespace Zorvane.LiveOps;

/// <summary>
/// Requests a configuration from the live-ops service at launch, when the player returns to the game and when the
/// service becomes available. Unless forced, requests are usually at least two minutes apart.
/// </summary>
public abstract class BaseLiveOpsConfigLoader<T>(
    ILiveOps liveOps,
    LazyInject<AppLifecycleHelper> lifecycleHelper,
    SignalBus signalBus) : IDisposable where T : class
{
    const int RequestCallCooldownInSeconds = 120;

    DateTime lastResponseTime = DateTime.MinValue;
    Task activeRequestTask = Task.CompletedTask;

    /// <summary>
    /// Raised after every request that did not throw. Passes the configuration, which may come from a cache, or null if
    /// there is none.
    /// </summary>
    public event Action<T?>? ConfigLoaded;

    protected ILiveOps LiveOps => liveOps;

    public void Init()
    {
        lifecycleHelper.Value!.OnApplicationPauseEvent += OnPause;
        lifecycleHelper.Value.OnApplicationFocusEvent += OnFocus;
        signalBus.Subscribe<PlatformLiveOpsSetSignal>(OnLiveOpsSet);
        CheckRequest(force: false);
    }

    public void Dispose()
    {
        signalBus.Unsubscribe<PlatformLiveOpsSetSignal>(OnLiveOpsSet);
        if (!lifecycleHelper.Value.Alive()) return;

        lifecycleHelper.Value.OnApplicationPauseEvent -= OnPause;
        lifecycleHelper.Value.OnApplicationFocusEvent -= OnFocus;
    }

    /// <summary>
    /// Makes a request, unless one is already in progress. For two minutes after a request that did not throw, new ones
    /// are only made if <paramref name="force"/> is true.
    /// </summary>
    public void CheckRequest(bool force)
    {
        if (!activeRequestTask.IsCompleted) return;

        var sinceLastResponse = (Time.Utc - lastResponseTime).Duration();
        var isDue = sinceLastResponse.TotalSeconds > RequestCallCooldownInSeconds;
        if (isDue || force) activeRequestTask = RequestCall();
    }

    protected abstract Task<T?> MakeRequest();

    async Task RequestCall()
    {
        T? answer;
        try
        {
            answer = await MakeRequest();
        }
        catch (Exception e)
        {
            ZorvaneLogger.LogException(e);   // a later check retries
            return;
        }

        lastResponseTime = Time.Utc;
        Log.GuardEach(ConfigLoaded, answer);
    }

    void OnPause(bool paused, float seconds)
    {
        if (!paused) CheckRequest(force: false);
    }

    void OnFocus(bool focused)
    {
        if (focused) CheckRequest(force: false);
    }

    void OnLiveOpsSet(PlatformLiveOpsSetSignal signal) => CheckRequest(force: true);
}
