namespace Corvantis.LiveOps;

/// <summary>What the game does for offers and other creatives.</summary>
public interface ILiveOpsProcessDelegate
{
    bool HasCachedRewardedVideo { get; }

    /// <summary>Buys an item; true when the player got it.</summary>
    Task<bool> MakePurchase(ShopItem shopItem);

    LiveOpsStoreProductMetadata GetStoreProductMetadata(string storeProductId);
    string GetTranslation(string key);
}
