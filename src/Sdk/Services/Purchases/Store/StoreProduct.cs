namespace Corvantis.IAP;

/// <summary>A product as the store knows it, with the purchase that is open if there is one.</summary>
public sealed record StoreProduct(string Id, StoreMetadata Metadata)
{
    public bool AvailableToPurchase { get; init; } = true;
    public string TransactionId { get; init; } = "";
    /// <summary>Proves the purchase to the game server.</summary>
    public string Receipt { get; init; } = "";
}
