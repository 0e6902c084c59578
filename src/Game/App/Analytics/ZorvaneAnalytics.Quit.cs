// Events that are logged only if the app quits or is killed before the player returns to it. They are saved when the
// app loses focus, and deleted when the player returns. Any that are left at the next launch are logged then.
public sealed partial class ZorvaneAnalytics
{
    public event Action? PrepareDataForApplicationQuit;

    static List<AnalyticsEventData> PreparedEvents => SavesManager.AnalyticsQuitData.Value;

    public void Init()
    {
        LogAllSavedData();
        if (SDK.LifecycleHelper is { } lifecycle) lifecycle.OnApplicationFocusEvent += OnFocus;
    }

    public void PrepareLogEventForAppQuitData(AnalyticsEventData data)
    {
        PreparedEvents.Add(data);
        SavesManager.AnalyticsQuitData.Save();
        Log($"Prepared event for log after app start: {data}");
    }

    void OnFocus(bool focused)
    {
        if (focused) ClearAllPreparedData();
        else PrepareDataForApplicationQuit.SafeInvoke();
    }

    void LogAllSavedData()
    {
        Log($"Logging {PreparedEvents.Count} prepared events");
        foreach (var data in PreparedEvents) analytics.LogEvent(data.ToEvent(), data.createdAt);
        ClearAllPreparedData();
    }

    void ClearAllPreparedData()
    {
        if (PreparedEvents.Count > 0)
        {
            PreparedEvents.Clear();
            SavesManager.AnalyticsQuitData.Save();
        }
        Log("Cleared prepared events for log after app start");
    }

    static void Log(string line) => ZorvaneLogger.Log(line, ZorvaneLogger.Context.Analytics);
}
