using System.Collections;
using System.Numerics;

namespace Zorvane.Scripts.Screens;

/// <summary>A pack of coins with its price.</summary>
public sealed partial class ShopProductCell : ListViewCell<ShopItemWrapper>
{
    /// <summary>Between the openings of two packs, in seconds.</summary>
    public float delayPerItem = 0.05f;
    public TextLabel valueLabel = null!, preDiscountValueLabel = null!, priceLabel = null!, preDiscountPriceLabel = null!, labelText = null!, moreValuePercentLabel = null!;
    public Localized label = null!;
    public SceneObject ribbon = null!;
    public SceneObject[] coinImages = [];

    public event Action<ShopProductCell, ShopItemWrapper>? BuyClicked;

    public Vector3 CoinsSpawnPosition => coinImages[0].Rectangle.WorldMiddle;

    public override void ModelUpdated()
    {
        var (item, reward) = (Model!.ShopItem, Model.Product.Rewards.Find(static reward => reward.RewardType == Reward.TypeCoins));
        valueLabel.Object.SetActive(reward is not null);
        if (reward is not null) valueLabel.Text = Number(reward.Quantity);

        var isPriceCut = item.SaleType is Corvantis.LiveOps.SaleType.PriceCut && Model.SaleMetadata is not null;
        priceLabel.Text = (isPriceCut ? Model.SaleMetadata! : Model.Metadata).GetLocalizedPriceOrIsoCode();
        Show(preDiscountPriceLabel, isPriceCut ? Model.Metadata.GetLocalizedPriceOrIsoCode() : null);
        var moreValue = item is { SaleType: Corvantis.LiveOps.SaleType.MoreValue, Sale.Percents: > 0 } && reward is not null ? item.Sale : null;
        Show(preDiscountValueLabel, moreValue is null ? null : Number(ValueBefore(reward!.Quantity, moreValue)));
        Show(moreValuePercentLabel, moreValue is null ? null : $"+{moreValue.Percents - 100}%");

        for (var i = 0; i < coinImages.Length; i++) coinImages[i].SetActive(i <= Index);
        ribbon.SetActive(item.Label is "most_popular" or "best_value" or "special_offer");
        label.Term = $"Shop/Label/{item.Label}";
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
        Get<ClipPlayer>()!.Play("Open");
    }

    /// <summary>What the pack held before there was more in it.</summary>
    static double ValueBefore(long quantity, Corvantis.LiveOps.ShopItemSaleData sale)
    {
        var before = quantity * 100.0 / sale.Percents;
        return sale.RoundingType switch
        {
            Corvantis.LiveOps.RoundingType.RoundUp => Math.Ceiling(before),
            Corvantis.LiveOps.RoundingType.MathRound => Math.Round(before),
            Corvantis.LiveOps.RoundingType.RoundDown => Math.Truncate(before),
            _ => before,
        };
    }

    static string Number(double number) => number.ToString("#,0.##", Localization.Current.Culture);

    static void Show(TextLabel text, string? words)
    {
        text.Object.SetActive(words is not null);
        if (words is not null) text.Text = words;
    }
}
