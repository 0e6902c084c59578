namespace Corvantis.IAP;

/// <summary>A product as the store describes it, with its unconfirmed purchase if there is one.</summary>
public sealed record StoreProduct(string Id, StoreMetadata Metadata)
{
    public bool AvailableToPurchase { get; init; } = true;
    public string TransactionId { get; init; } = "";
    /// <summary>Proves the purchase to the game server.</summary>
    public string Receipt { get; init; } = "";
}
