namespace Zorvane.Scripts.Purchasing;

/// <summary>How something is paid.</summary>
/// <param name="AdType">For what is paid with an advert.</param>
/// <param name="CoinsPrice">For what is paid with coins.</param>
public readonly record struct PurchaseControllerData(PurchaseType PurchaseType, AdType AdType, int CoinsPrice);

/// <summary>What came of a purchase.</summary>
/// <param name="AfterShop">The player was in the shop meanwhile.</param>
public sealed record PurchaseResultData(bool PurchaseSuccessful, bool AfterShop = false)
{
    public static PurchaseResultData Failed => new(false);
}
