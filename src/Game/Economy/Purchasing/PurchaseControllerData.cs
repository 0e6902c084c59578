namespace Zorvane.Scripts.Purchasing;

/// <summary>The payment method and price of an item.</summary>
/// <param name="AdType">The type of ad, if the player pays with an ad.</param>
/// <param name="CoinsPrice">The price, if the player pays with coins.</param>
public readonly record struct PurchaseControllerData(PurchaseType PurchaseType, AdType AdType, int CoinsPrice);

/// <summary>The result of a purchase.</summary>
/// <param name="AfterShop">Whether the player had to visit the shop first.</param>
public sealed record PurchaseResultData(bool PurchaseSuccessful, bool AfterShop = false)
{
    public static PurchaseResultData Failed => new(false);
}
