using System.Collections;
using System.Globalization;
using System.Numerics;
using Corvantis.LiveOps;
using Corvantis.TechArt;

namespace Zorvane.Scripts.Screens;

/// <summary>A coin pack in the shop, with its price.</summary>
public sealed partial class ShopProductCell : ListViewCell<ShopItemWrapper>
{
    /// <summary>The delay between the opening animations of successive packs, in seconds.</summary>
    public float delayPerItem = 0.05f;
    public TextLabel valueLabel = null!;
    public TextLabel preDiscountValueLabel = null!;
    public TextLabel priceLabel = null!;
    public TextLabel preDiscountPriceLabel = null!;
    public TextLabel moreValuePercentLabel = null!;
    public ShopLabelUIState labelState = [];
    public ShopSaleUIState saleState = [];
    public Rectangle pile = null!;
    public SceneObject[] coinImages = [];

    public event Action<ShopProductCell, ShopItemWrapper>? BuyClicked;

    public Vector3 CoinsSpawnPosition => coinImages[0].Rectangle.WorldCenter;

    /// <summary>Displays the pack. Items that are paid for by watching an ad are hidden.</summary>
    public override void ModelUpdated()
    {
        Object.SetActive(!Model!.IsAd);
        if (Model.IsAd) return;

        var reward = Model.Product.Rewards.Find(static reward => reward.RewardType == Reward.TypeCoins);
        valueLabel.Object.SetActive(reward is not null);
        if (reward is not null) valueLabel.Text = reward.Quantity.ToString(CultureInfo.InvariantCulture);

        priceLabel.Text = Model.Metadata.GetLocalizedPriceOrIsoCode();
        for (var i = 0; i < coinImages.Length; i++) coinImages[i].SetActive(i <= Index);
        labelState.SetLabel(Model.ShopItem.Label);
        ShowSale(reward);
    }

    /// <summary>Makes the pack this high, within limits, and its coins larger if there is space.</summary>
    public void Resize(float height)
    {
        height = Maths.Clamp(height, MinHeight, MaxHeight);
        Object.Height(height);

        var growth = (height - MinHeight) / (MaxHeight - MinHeight);
        pile.LocalScale = new(float.Lerp(1, MaxPileScale, growth));
    }

    /// <summary>If the pack is on sale, also shows its regular price or amount.</summary>
    void ShowSale(Reward? reward)
    {
        var sale = Model!.ShopItem.Sale;
        var saleType = Model.ShopItem.SaleType;
        var hasMoreCoins = saleType is SaleType.MoreValue or SaleType.ExtraAmount;

        var displayedSale = SaleType.None;
        if (saleType is SaleType.PriceCut && Model.SaleMetadata is not null)
        {
            displayedSale = saleType;
            preDiscountPriceLabel.Text = priceLabel.Text;
            priceLabel.Text = Model.SaleMetadata.GetLocalizedPriceOrIsoCode();
        }
        else if (hasMoreCoins && sale is { Percents: > 0 } && reward is not null)
        {
            displayedSale = saleType;
            preDiscountValueLabel.Text = GetRegularAmount(reward.Quantity, sale).ToString(Localization.Current.Culture);
            moreValuePercentLabel.Text = $"+{LocalizationUtils.FormatPercent(sale.Percents - 100)}";
        }
        saleState.SetState(displayedSale);
    }

    public void OnBuyButtonClick() => BuyClicked?.Invoke(this, Model!);

    public void TriggerOpenAnimationAfterDelay()
    {
        Get<CanvasGroup>()!.Alpha = 0;
        Run(Open());
    }

    IEnumerator Open()
    {
        yield return Wait.Seconds(delayPerItem * Index);
        Get<ClipPlayer>()!.Play(open);
    }

    /// <summary>Returns the number of coins that the pack contains when it is not on sale.</summary>
    static double GetRegularAmount(long quantity, ShopItemSaleData sale)
    {
        var before = quantity * 100.0 / sale.Percents;
        return sale.RoundingType switch
        {
            RoundingType.RoundUp => Math.Ceiling(before),
            RoundingType.MathRound => Math.Round(before),
            RoundingType.RoundDown => Math.Truncate(before),
            _ => before,
        };
    }
}
