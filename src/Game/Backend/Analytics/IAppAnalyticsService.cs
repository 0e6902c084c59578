namespace Corvantis.Analytics;

/// <summary>What the SDK asks of the vendor that counts events of applications.</summary>
public interface IAppAnalyticsService
{
    /// <summary>Whether all that it needs is on the device.</summary>
    Task<bool> CheckDependencies();

    void EnableCollection();
    void LogEvent(string name, IReadOnlyDictionary<string, object>? parameters = null);
}
