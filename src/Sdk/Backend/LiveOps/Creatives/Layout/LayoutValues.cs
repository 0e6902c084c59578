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
    /// <summary>When the time is over.</summary>
    [JsonProperty("timer"), JsonConverter(typeof(UnixTimestampConverter))] public DateTime TimeStamp { get; init; } = DateTime.UnixEpoch;
}

public sealed record AppLinkButtonLayoutValue
{
    [JsonProperty("app_link")] public string AppLink { get; init; } = "";
}

public sealed record CreativeCloseLayoutValue;

/// <summary>An item on sale.</summary>
public sealed class OfferContainerLayoutValue : ShopItem;

/// <summary>What the player gets for breaking a piggy bank, and for how much.</summary>
public sealed class PiggyOfferContainerLayoutValue : ShopItem;

public sealed record PiggyBankContainerLayoutValue
{
    [JsonProperty("accumulated_amount")] public float AccumulatedAmount { get; init; }
    [JsonProperty("max_amount")] public float MaxAmount { get; init; }
    /// <summary>So much must be in it before it can be broken.</summary>
    [JsonProperty("min_break_amount")] public float MinAmount { get; init; }
}

/// <summary>How full a piggy bank is, and whether the player has agreed to fill it.</summary>
public sealed record OptInPiggyBankContainerLayoutValue
{
    public PiggyBankOptIn PiggyBankOptIn { get; init; } = new();
    public PiggyBankContainerLayoutValue PiggyBankContainerLayoutValue { get; init; } = new();

    /// <summary>The player still has to agree.</summary>
    public bool IsOptInPending => PiggyBankOptIn is { Required: true, OptedIn: false };
}
