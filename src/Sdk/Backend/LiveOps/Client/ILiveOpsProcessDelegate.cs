namespace Corvantis.LiveOps;

/// <summary>The functions of the game that offers and other creatives need.</summary>
public interface ILiveOpsProcessDelegate
{
    bool HasCachedRewardedVideo { get; }

    /// <summary>Buys an item. Returns true if the player has received it.</summary>
    Task<bool> MakePurchase(ShopItem shopItem);

    LiveOpsStoreProductMetadata GetStoreProductMetadata(string storeProductId);
    string GetTranslation(string key);
}
