namespace Corvantis.IAP;

/// <summary>A product as described by the store, along with its unconfirmed purchase, if there is one.</summary>
public sealed record StoreProduct(string Id, StoreMetadata Metadata)
{
    public bool AvailableToPurchase { get; init; } = true;
    public string TransactionId { get; init; } = "";
    /// <summary>The store's receipt, which proves the purchase to the game server.</summary>
    public string Receipt { get; init; } = "";
}
