namespace Zorvane.Scripts.Managers.Economy;

/// <summary>Coins are shown once the player can do something with them.</summary>
public sealed class WalletShowConditions(IShopScreenIAPService shop)
{
    /// <summary>Before the economy is on, a shop that sells more than coins is enough.</summary>
    public bool WalletAvailable => EconomyInitializeHelper.EconomyAvailable()
        || shop.GetShopItems().Any(static item => item.Product.Rewards.Any(static reward => reward.RewardType != Reward.TypeCoins));
}
