namespace Zorvane.Scripts.Managers.Economy;

/// <summary>Hears of everything that comes to the player or leaves him.</summary>
/// <typeparam name="TAnalyticsData">What tells where and why.</typeparam>
public interface ITransactionAnalyticsTracker<TAnalyticsData>
{
    void LogAdd(IReward reward, TAnalyticsData data, IReadOnlyDictionary<string, string?>? extraPayload);
    void LogUse(IReward reward, TAnalyticsData data, IReadOnlyDictionary<string, string?>? extraPayload);
}

public interface IZorvaneTransactionAnalyticsTracker : ITransactionAnalyticsTracker<EconomyInventoryAnalytics.TransactionAnalyticsInfo>;
