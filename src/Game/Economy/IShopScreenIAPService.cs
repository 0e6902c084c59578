using Corvantis.LiveOps;

namespace Zorvane.Scripts.Managers;

/// <summary>Sells the items of the live-ops catalogue.</summary>
public interface IShopScreenIAPService
{
    BaseInApps InApps { get; }

    Task<PurchaseResult> MakePurchase(ShopItem shopItem);
}

/// <param name="RewardId">The grant that holds what was bought; none when nothing was.</param>
public readonly record struct PurchaseResult(uint? RewardId)
{
    public bool Success => RewardId is not null;
}
