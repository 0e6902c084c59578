namespace Zorvane.LiveOps;

/// <summary>
/// Asks the live-ops service for one of its configurations: at the start, when the player comes back, and when the service is there at
/// last. One answer is enough for two minutes.
/// </summary>
public abstract class BaseLiveOpsConfigLoader<T>(ILiveOps liveOps, LazyInject<AppLifecycleHelper> lifecycleHelper, SignalBus signalBus)
    : IDisposable where T : class
{
    const int RequestCallCooldownInSeconds = 120;

    DateTime lastResponseTime = DateTime.MinValue;
    Task activeRequestTask = Task.CompletedTask;

    /// <summary>Raised with every answer, also with none.</summary>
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

    /// <summary>Makes a request unless one is under way, or the last answer is young and nothing forces it.</summary>
    public void CheckRequest(bool force)
    {
        if (!activeRequestTask.IsCompleted) return;
        if (force || (Time.Utc - lastResponseTime).Duration().TotalSeconds > RequestCallCooldownInSeconds)
            activeRequestTask = RequestCall();
    }

    protected abstract Task<T?> MakeRequest();

    async Task RequestCall()
    {
        T? answer;
        try { answer = await MakeRequest(); }
        catch (Exception e)
        {
            ZorvaneLogger.LogException(e);   // the next check asks again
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
