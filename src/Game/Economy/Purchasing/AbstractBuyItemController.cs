using System.Globalization;

namespace Zorvane.Scripts.Managers.Currency;

/// <summary>Sells an item on the game screen, for coins or, before the economy is active, for watching an ad.</summary>
public abstract class AbstractBuyItemController<TReward> : Component where TReward : class, IReward, new()
{
    public TextLabel PriceText = null!;
    public UIStateBool CanBuyItem = [];
    public UIStateBool EconomyEnabled = [];

    EconomyManager economy = null!;
    IAdManager ads = null!;
    bool hasRewardedVideo;

    [Inject]
    void Construct(EconomyManager economy, IAdManager ads)
    {
        this.economy = economy;
        this.ads = ads;
    }

    /// <summary>Starts a purchase. Returns whether the player has paid for the item and received it.</summary>
    public async Task<bool> BuyButtonClicked()
    {
        var success = await economy.BuyReward<TReward>(
            currencyInfo: new(ScreenNames.GameScreen, "in_game"),
            itemInfo: new(ScreenNames.GameScreen, type: null));
        if (this.Alive()) OnBuyComplete(success);
        return success;
    }

    protected virtual void OnBuyComplete(bool success) { }

    protected override void OnCreated()
    {
        economy.InventoryValueObserver.OnChangeObserved += Refresh;
        Refresh();
    }

    protected override void OnFrame()
    {
        if (ads.HasCachedRewardedVideo == hasRewardedVideo) return;

        hasRewardedVideo = !hasRewardedVideo;
        Refresh();
    }

    protected override void OnDestroyed() => economy.InventoryValueObserver.OnChangeObserved -= Refresh;

    protected void Refresh()
    {
        PriceText.Text = EconomyManager.PriceForItem<TReward>().ToString(CultureInfo.InvariantCulture);
        EconomyEnabled.SetState(EconomyInitializeHelper.EconomyAvailable());
        CanBuyItem.SetState(economy.CanBuyItem<TReward>());
    }
}
