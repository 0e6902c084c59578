/*
 * Takes reports of added and used rewards and drops them, so game code can make the same calls in
 * a test game as elsewhere.
 */
using static Zorvane.Scripts.Managers.Economy.EconomyInventoryAnalytics;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>Logs no transactions.</summary>
public sealed class StubZorvaneTransactionAnalyticsTracker : IZorvaneTransactionAnalyticsTracker
{
    public void LogAdd(
        IReward reward, TransactionAnalyticsInfo data, IReadOnlyDictionary<string, string?>? extraPayload) { }

    public void LogUse(
        IReward reward, TransactionAnalyticsInfo data, IReadOnlyDictionary<string, string?>? extraPayload) { }
}
