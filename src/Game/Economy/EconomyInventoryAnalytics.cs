/*
 * Turns each change of the inventory into one analytics event. LogAdd and LogUse give the amount
 * its sign, and LogItem builds the payload, merges the caller's extra fields and sends the event.
 * The balance is read from the shared inventory at that moment, so callers must change the
 * inventory first and log afterwards, as EconomyManager does. The transaction info comes from the
 * caller and may have been created long before, since it is saved with pending rewards.
 */
using System.Globalization;
using RewardPlace = Zorvane.Scripts.Managers.Economy.EconomyManager.RewardPlace;

namespace Zorvane.Scripts.Managers.Economy;

/// <summary>Logs what the player receives and spends.</summary>
public sealed partial class EconomyInventoryAnalytics(
    ISavedValue<RewardsInventory> inventory, IJourneyManager journey, GameControllerWrapper game, IAnalytics analytics)
    : IZorvaneTransactionAnalyticsTracker
{
    /// <summary>Returns the analytics info for rewards that are granted at this place.</summary>
    public static TransactionAnalyticsInfo GetPlacementPlace(
        RewardPlace place, IEconomyConfig economyConfig) => place switch
    {
        RewardPlace.ShopScreen => new(ScreenNames.IAPStore, "purchase", subType: null, source: ScreenNames.IAPStore),
        RewardPlace.AppStart => new(ScreenNames.AppStart, "manual_reward"),
        RewardPlace.ClassicNoHighScore or RewardPlace.ClassicDailyHighScore or RewardPlace.ClassicWeeklyHighScore
            or RewardPlace.ClassicMonthlyHighScore or RewardPlace.ClassicYearlyHighScore
            or RewardPlace.ClassicAllTimeHighScore or RewardPlace.DailyChallengeWin
            or RewardPlace.JourneyWin or RewardPlace.JourneyLose =>
            new(ScreenNames.GameScreen, "game_open", subType: economyConfig.CoinsRewardMoment, source: null),
        _ => throw new NotImplementedException($"No analytics info is defined for rewards from {place}"),
    };

    /// <summary>
    /// A new reward type needs a case here before it can be logged, because CreatePayload asks for
    /// the name of every reward.
    /// </summary>
    public static string GetNameForAnalytics(RewardType type) => type switch
    {
        RewardType.Coins => "HC",
        RewardType.Rotate => "powerup_rotate",
        RewardType.Tile or RewardType.Cannon or RewardType.Arrow => RewardsStringTypeMapper.GetRewardStringValue(type),
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "This reward type has no analytics name"),
    };

    public void LogAdd(
        IReward reward, TransactionAnalyticsInfo data, IReadOnlyDictionary<string, string?>? extraPayload) =>
        LogItem(reward, reward.Amount, data, extraPayload);

    /// <summary>
    /// Spending is logged as a negative change: using 5 coins sends "-5", next to a balance that is
    /// already 5 lower.
    /// </summary>
    public void LogUse(
        IReward reward, TransactionAnalyticsInfo data, IReadOnlyDictionary<string, string?>? extraPayload) =>
        LogItem(reward, -reward.Amount, data, extraPayload);

    void LogItem(
        IReward reward, long change, TransactionAnalyticsInfo info, IReadOnlyDictionary<string, string?>? extraPayload)
    {
        var isCurrency = reward.RewardType == RewardType.Coins;
        var payload = CreatePayload(reward, isCurrency, info);
        // Merged last, so that the standard fields are already in place and win over extra ones
        // with the same key.
        if (extraPayload is not null) AddExtraPayload(payload, extraPayload);

        analytics.LogEvent(
            isCurrency ? AnalyticEvents.CurrencyTransaction : AnalyticEvents.ItemTransaction,
            argumentType: "amount",
            argumentValue: Text(change),
            info.GameMode,
            info.Screen,
            payload);
    }

    OrderedDictionary<string, object?> CreatePayload(IReward reward, bool isCurrency, TransactionAnalyticsInfo info)
    {
        var name = GetNameForAnalytics(reward.RewardType);
        // Coins are named under "currency" and other rewards under "itemtype". Fields without a
        // value stay in the payload as null instead of being left out.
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
        // Coin events lack these two keys altogether, while item events outside a journey carry
        // them as null.
        if (!isCurrency)
        {
            // Goes by the mode stored in the info, not by the running game, which may be another
            // one by the time a pending reward is collected.
            var isJourney = info.GameMode == ZorvaneAnalytics.GameTypeJourney;
            payload["event_id"] = isJourney ? Text(journey.GetActiveEventSaveData()?.Id) : null;
            payload["level"] = isJourney ? Text(GetJourneyLevel()) : null;
        }
        return payload;
    }

    static void AddExtraPayload(
        OrderedDictionary<string, object?> payload, IReadOnlyDictionary<string, string?> extraPayload)
    {
        foreach (var (key, value) in extraPayload)
        {
            // TryAdd keeps the existing value. An extra "source", for example, is reported as an
            // error and dropped, and the event is still sent.
            var isNew = payload.TryAdd(key, value);
            if (!isNew)
            {
                ZorvaneLogger.LogError($"Key {key} is already added into payload.", ZorvaneLogger.Context.Economy);
            }
        }
    }

    /// <summary>
    /// Returns the number of the journey level being played. Outside a journey game, returns the next level, or null
    /// without a journey.
    /// </summary>
    int? GetJourneyLevel()
    {
        // The running game knows its own level, which need not be the next one in the journey's
        // progress. The result is null if the game has no level info.
        if (game.Instance is { CurrentGameMode: GameLogic.GameMode.Journey } currentGame)
        {
            return currentGame.GameIntent.Info!.LevelInfo?.Number;
        }

        var hasJourney = journey.GetActiveEventSaveData() is not null;
        return hasJourney ? journey.GetNextLevelNumber(clampLevels: true) : null;
    }

    /// <summary>
    /// The invariant culture keeps the logged numbers independent of the player's language, and
    /// null stays null.
    /// </summary>
    static string? Text(long? number) => number?.ToString(CultureInfo.InvariantCulture);
}
