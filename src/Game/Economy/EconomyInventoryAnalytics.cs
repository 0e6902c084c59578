using System.Globalization;

namespace Zorvane.Scripts.Managers.Economy;

/// <summary>Logs what the player receives and spends.</summary>
public sealed partial class EconomyInventoryAnalytics(
    ISavedValue<RewardsInventory> inventory, IJourneyManager journey, GameControllerWrapper game, IAnalytics analytics)
    : IZorvaneTransactionAnalyticsTracker
{
    /// <summary>Returns the analytics info for rewards that are granted at this place.</summary>
    public static TransactionAnalyticsInfo GetPlacementPlace(EconomyManager.RewardPlace place, IEconomyConfig economyConfig) => place switch
    {
        EconomyManager.RewardPlace.ShopScreen => new(ScreenNames.IAPStore, "purchase", null, ScreenNames.IAPStore),
        EconomyManager.RewardPlace.AppStart => new(ScreenNames.AppStart, "manual_reward"),
        < EconomyManager.RewardPlace.AppStart => new(ScreenNames.GameScreen, "game_open", economyConfig.CoinsRewardMoment, null),
        _ => throw new NotImplementedException($"No analytics info is defined for rewards from {place}"),
    };

    public static string GetNameForAnalytics(RewardType type) => type switch
    {
        RewardType.Coins => "HC",
        RewardType.Rotate => "powerup_rotate",
        RewardType.Tile or RewardType.Cannon or RewardType.Arrow => RewardsStringTypeMapper.GetRewardStringValue(type),
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "This reward type has no analytics name"),
    };

    public void LogAdd(IReward reward, TransactionAnalyticsInfo data, IReadOnlyDictionary<string, string?>? extraPayload) =>
        LogItem(reward, reward.Amount, data, extraPayload);

    public void LogUse(IReward reward, TransactionAnalyticsInfo data, IReadOnlyDictionary<string, string?>? extraPayload) =>
        LogItem(reward, -reward.Amount, data, extraPayload);

    void LogItem(IReward reward, long change, TransactionAnalyticsInfo info, IReadOnlyDictionary<string, string?>? extraPayload)
    {
        var isCurrency = reward.RewardType == RewardType.Coins;
        var name = GetNameForAnalytics(reward.RewardType);
        var payload = new OrderedDictionary<string, object?>
        {
            ["type"] = info.Type,
            ["subtype"] = info.SubType,
            [isCurrency ? "currency" : "itemtype"] = name,
            ["balance"] = Text(inventory.Value!.GetItemAmount(reward.GetType())),
            ["balance_type"] = name,
            ["config_ref"] = info.ConfigRef,
            ["source"] = info.Source,
        };
        if (!isCurrency)
        {
            var isJourney = info.GameMode == ZorvaneAnalytics.GameTypeJourney;
            payload["event_id"] = isJourney ? Text(journey.GetActiveEventSaveData()?.Id) : null;
            payload["level"] = isJourney ? Text(GetJourneyLevel()) : null;
        }
        foreach (var (key, value) in extraPayload ?? new Dictionary<string, string?>())
        {
            if (!payload.TryAdd(key, value))
            {
                ZorvaneLogger.LogError($"Key {key} is already added into payload.", ZorvaneLogger.Context.Economy);
            }
        }
        analytics.LogEvent(
            isCurrency ? AnalyticEvents.CurrencyTransaction : AnalyticEvents.ItemTransaction, "amount", Text(change), info.GameMode,
            info.Screen, payload);
    }

    /// <summary>
    /// Returns the number of the journey level being played. Outside a journey game, returns the next level, or null
    /// without a journey.
    /// </summary>
    int? GetJourneyLevel() =>
        game.Instance is { CurrentGameMode: GameLogic.GameMode.Journey } currentGame ? currentGame.GameIntent.Info!.LevelInfo?.Number
        : journey.GetActiveEventSaveData() is null ? null
        : journey.GetNextLevelNumber(clampLevels: true);

    static string? Text(long? number) => number?.ToString(CultureInfo.InvariantCulture);
}
