namespace Corvantis.Analytics;

/// <summary>Takes the place of the app-analytics service: writes its calls down.</summary>
sealed class AppAnalyticsJournal : IAppAnalyticsService
{
    readonly VendorJournal journal = new("app_analytics");

    public Task<bool> CheckDependencies() => Task.FromResult(true);
    public void EnableCollection() => journal.Write("enable", null);
    public void LogEvent(string name, IReadOnlyDictionary<string, object>? parameters) => journal.Write(name, parameters);
}
