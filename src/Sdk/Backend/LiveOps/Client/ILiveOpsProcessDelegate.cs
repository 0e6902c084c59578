namespace Corvantis.LiveOps;

/// <summary>The features that the game provides to offers and other popups of the live-ops service.</summary>
public interface ILiveOpsProcessDelegate
{
    bool HasCachedRewardedVideo { get; }

    /// <summary>Buys an item. Returns true if the player has received it.</summary>
    Task<bool> MakePurchase(ShopItem shopItem);

    LiveOpsStoreProductMetadata GetStoreProductMetadata(string storeProductId);
    string GetTranslation(string key);
}
