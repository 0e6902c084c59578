using Newtonsoft.Json;

namespace Corvantis.LiveOps;

public sealed record TextLayoutValue
{
    [JsonProperty("text")] public string Text { get; init; } = "";
}

public sealed record TextLocalisedLayoutValue
{
    [JsonProperty("text_key")] public string TextKey { get; init; } = "";
}

public sealed record TimerLayoutValue
{
    /// <summary>When the timer ends.</summary>
    [JsonProperty("timer"), JsonConverter(typeof(UnixTimestampConverter))]
    public DateTime TimeStamp { get; init; } = DateTime.UnixEpoch;
}

public sealed record AppLinkButtonLayoutValue
{
    [JsonProperty("app_link")] public string AppLink { get; init; } = "";
}

public sealed record CreativeCloseLayoutValue;

/// <summary>An item for sale.</summary>
public sealed class OfferContainerLayoutValue : ShopItem;

/// <summary>The content of a piggy bank, and the price of breaking it.</summary>
public sealed class PiggyOfferContainerLayoutValue : ShopItem;

public sealed record PiggyBankContainerLayoutValue
{
    [JsonProperty("accumulated_amount")] public float AccumulatedAmount { get; init; }
    [JsonProperty("max_amount")] public float MaxAmount { get; init; }
    /// <summary>The minimum amount that the piggy bank must contain before it can be broken.</summary>
    [JsonProperty("min_break_amount")] public float MinAmount { get; init; }
}

/// <summary>How full a piggy bank is, and whether the player has opted in to fill it.</summary>
public sealed record OptInPiggyBankContainerLayoutValue
{
    public PiggyBankOptIn PiggyBankOptIn { get; init; } = new();
    public PiggyBankContainerLayoutValue PiggyBankContainerLayoutValue { get; init; } = new();

    /// <summary>Whether the player still has to opt in.</summary>
    public bool IsOptInPending => PiggyBankOptIn is { Required: true, OptedIn: false };
}
