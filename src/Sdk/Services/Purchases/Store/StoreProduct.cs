namespace Corvantis.IAP;

/// <summary>A product in the store, or a purchase of one. Only a purchase has a transaction id and a receipt.</summary>
public sealed record StoreProduct(string Id, StoreMetadata Metadata)
{
    public bool AvailableToPurchase { get; init; } = true;
    public string TransactionId { get; init; } = "";
    /// <summary>The store's receipt, which proves the purchase to the game server.</summary>
    public string Receipt { get; init; } = "";
}
