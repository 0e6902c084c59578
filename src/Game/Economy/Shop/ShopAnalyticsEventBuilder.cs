/*
 * Assembles an event through chained calls: Start begins it, the With methods fill it, and Build
 * hands it over. The payload dictionary is shared between the builder and the event, so values
 * added after Start show up in the event directly. Start must come first, since it makes that link
 * and drops whatever was there before.
 */
using System.Globalization;

namespace Zorvane.Scripts.Managers;

/// <summary>
/// Builds the shop's analytics events, one at a time. The payload keeps the order in which values are added.
/// </summary>
public sealed class ShopAnalyticsEventBuilder(EconomyManager economy, IJourneyManager journey)
{
    OrderedDictionary<string, object?> payload = [];
    Event currentEvent = new();

    /// <param name="screenName">Defaults to the shop.</param>
    public ShopAnalyticsEventBuilder Start(string name, string? gameType, string? screenName = null)
    {
        // A new dictionary instead of clearing the old one, which still belongs to the event built
        // before.
        payload = [];
        currentEvent = new()
        {
            Name = name,
            GameType = gameType,
            ScreenName = string.IsNullOrEmpty(screenName) ? ScreenNames.IAPStore : screenName,
            Payload = payload,
        };
        return this;
    }

    public ShopAnalyticsEventBuilder WithDisplayedShopItemIdsArgument(string ids) => WithArgument("product_id", ids);

    public ShopAnalyticsEventBuilder WithSelectedItemArgument(Product product) =>
        WithArgument("shops_catalog_product_id", product.Id);

    /// <param name="withPending">Whether to include pending coins whose auto-collect time has passed.</param>
    public ShopAnalyticsEventBuilder WithBalance(bool withPending = false)
    {
        var balance = economy.GetItemAmount<CoinsData>(withPending);
        return WithAdditionalPayload("balance", balance.ToString(CultureInfo.InvariantCulture))
            .WithAdditionalPayload("balance_type", ShopAnalyticsHelper.Currency);
    }

    public ShopAnalyticsEventBuilder WithConfigRef(string? configRef) => WithAdditionalPayload("config_ref", configRef);

    /// <summary>Adds the number of the next journey level, or null if no journey is active.</summary>
    public ShopAnalyticsEventBuilder WithJourneyLevel()
    {
        // Without a journey the "level" key is still added, with null as its value.
        var hasJourney = journey.GetActiveEventSaveData() is not null;
        int? level = hasJourney ? journey.GetNextLevelNumber(clampLevels: true) : null;
        return WithAdditionalPayload("level", level?.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// The invariant culture keeps the decimal point on all devices: 1.5 becomes "1.5", never
    /// "1,5".
    /// </summary>
    public ShopAnalyticsEventBuilder WithLoadingTime(float? seconds) =>
        WithAdditionalPayload("loading_time", seconds?.ToString(CultureInfo.InvariantCulture));

    public ShopAnalyticsEventBuilder WithReason(string reason) => WithAdditionalPayload("reason", reason);
    public ShopAnalyticsEventBuilder WithSource(string screenName) => WithAdditionalPayload("source", screenName);

    public ShopAnalyticsEventBuilder WithAdditionalPayload(string key, object? value)
    {
        // Setting an existing key replaces its value but keeps its position.
        payload[key] = value;
        return this;
    }

    public ShopAnalyticsEventBuilder MergePayload(IReadOnlyDictionary<string, string?> values)
    {
        // Merged values win over those added earlier under the same key.
        foreach (var (key, value) in values) payload[key] = value;
        return this;
    }

    public Event Build() => currentEvent;

    ShopAnalyticsEventBuilder WithArgument(string type, string value)
    {
        // An event has a single argument, so a second call replaces the first. The copy keeps the
        // same payload dictionary.
        currentEvent = currentEvent with { ArgumentType = type, ArgumentValue = value };
        return this;
    }
}
