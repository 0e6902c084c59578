/*
 * Turns the analytics data of a play-on into an item transaction event. Both public methods pass
 * their data to Log and differ only in amount and balance: 1 and 1 on receipt, -1 and 0 on use, so
 * a used play-on adds up to zero.
 */
using System.Globalization;

namespace Zorvane.Scripts.Game;

/// <summary>Logs each play-on as two item transactions: one when it is bought and one when it is used.</summary>
public sealed class PlayOnPowerUpAnalytics
{
    public void LogPlayOnPowerUpReceived(PlayOnData.PlayOnAnalyticsData data) => Log(data, amount: "1", balance: "1");
    public void LogPlayOnPowerUpUsed(PlayOnData.PlayOnAnalyticsData data) => Log(data, amount: "-1", balance: "0");

    static void Log(PlayOnData.PlayOnAnalyticsData data, string amount, string balance)
    {
        // Event id and level number are null for a game without level info; their keys are still
        // sent.
        var payload = new Dictionary<string, string?>
        {
            ["type"] = "in_game",
            ["itemtype"] = data.ItemType,
            ["balance"] = balance,
            ["balance_type"] = "play_on",
            ["source"] = data.Source,
            ["event_id"] = data.EventId?.ToString(CultureInfo.InvariantCulture),
            ["level"] = data.LevelNumber?.ToString(CultureInfo.InvariantCulture),
        };
        SDK.Analytics.LogEvent(
            AnalyticEvents.ItemTransaction, "amount", amount, data.GameType, data.ScreenName, payload);
    }
}
