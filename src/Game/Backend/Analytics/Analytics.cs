namespace Corvantis.Analytics;

/// <summary>Records events and hands them to every tracker.</summary>
public class Analytics
{
    public virtual void LogEvent(string eventName, IReadOnlyDictionary<string, string>? payload = null) =>
        Logger.Log($"[QRVSDK][Analytics] {eventName} {JSON.Serialize(payload)}");
}
