namespace Zorvane.Scripts.Managers.Economy;

/// <summary>Logs what the player receives and spends.</summary>
/// <typeparam name="TAnalyticsData">Describes where and why a transaction took place.</typeparam>
public interface ITransactionAnalyticsTracker<TAnalyticsData>
{
    void LogAdd(IReward reward, TAnalyticsData data, IReadOnlyDictionary<string, string?>? extraPayload);
    void LogUse(IReward reward, TAnalyticsData data, IReadOnlyDictionary<string, string?>? extraPayload);
}

public interface IZorvaneTransactionAnalyticsTracker
    : ITransactionAnalyticsTracker<EconomyInventoryAnalytics.TransactionAnalyticsInfo>;
