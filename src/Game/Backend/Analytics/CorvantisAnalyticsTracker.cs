/*
 * Writes each event to the log as one line of its non-empty parts, unless the log level is below
 * Info.
 */
namespace Corvantis.Analytics;

/// <summary>The SDK's own way for events.</summary>
public class CorvantisAnalyticsTracker : AnalyticsTracker
{
    protected override void LogEventImplementation(Event e, DateTime? timestamp)
    {
        if (Logger.LogLevel < LogLevel.Info) return;
        // PayloadString is used only if PayloadObject is null.
        var payload = ((object?)e.PayloadObject ?? e.PayloadString) is { } data ? JSON.Serialize(data) : null;
        string?[] words = [e.Name, e.ArgumentType, e.ArgumentValue, e.GameType, e.ScreenName, payload, $"{timestamp:O}"];
        Logger.Log($"[QRVSDK][Analytics] {string.Join(' ', words.Where(static word => !string.IsNullOrEmpty(word)))}");
    }
}
