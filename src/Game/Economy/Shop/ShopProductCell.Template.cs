using System.Numerics;
using Corvantis.LiveOps;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ShopProductCell
{
    static readonly Clip open = new Clip("Open", 0.24f).Alpha("", new(0, 0), new(0.16f, 1)).Scale("", new(0, 0.9f), new(0.24f, 1));

    /// <summary>
    /// The positions and sizes of the coins in a pack's picture. Each pack shows one more coin than the previous one.
    /// </summary>
    static readonly (Vector2 Place, float Size)[] pile =
        [(new(0, -6), 120), (new(-46, -30), 96), (new(48, -32), 96), (new(-30, 38), 84), (new(36, 42), 84)];

    public static ShopProductCell Build()
    {
        var coins = Box("Pile").Size(220, 200);
        var row = Box("Pack").Height(208).Add(out ShopProductCell cell).Add(out CanvasGroup _).Add(out GroupFadeLayer _)
            .Add(out ClipPlayer player).AsRow(spacing: 24).With(
                coins,
                Column(
                    Badge("Most popular").Term("Shop/Label/most_popular").Get(out SceneObject popular),
                    Badge("Best value").Term("Shop/Label/best_value").Get(out SceneObject best),
                    Badge("Special offer").Term("Shop/Label/special_offer").Get(out SceneObject special),
                    Row(
                        Title("650", Large).Get(out cell.valueLabel),
                        BuildCrossedOutText().Get(out cell.preDiscountValueLabel),
                        Title("+50%", Normal).Tinted(Coral).Get(out cell.moreValuePercentLabel)).AsRow(spacing: 18))
                    .AsColumn(spacing: 6, align: Align.Left).FillRest(),
                Column(
                    BuildCrossedOutText().Get(out cell.preDiscountPriceLabel),
                    MainButton("5", size: Normal).Named("Buy").Width(300)
                        .Get(out cell.priceLabel).OnClick(cell, static c => c.OnBuyButtonClick()))
                    .AsColumn(spacing: 12));
        cell.labelState = new()
        {
            { ShopLabelUIState.LabelType.None }, { ShopLabelUIState.LabelType.MostPopular, popular },
            { ShopLabelUIState.LabelType.BestValue, best }, { ShopLabelUIState.LabelType.SpecialOffer, special },
        };
        cell.saleState = new()
        {
            { SaleType.None }, { SaleType.PriceCut, cell.preDiscountPriceLabel.Object },
            { SaleType.MoreValue, cell.preDiscountValueLabel.Object, cell.moreValuePercentLabel.Object },
            { SaleType.ExtraAmount, cell.preDiscountValueLabel.Object, cell.moreValuePercentLabel.Object },
        };
        cell.coinImages = [.. pile.Select(coin =>
            Art(Tiles.Coin, "Coin").Size(coin.Size, coin.Size).Pin(Align.Center, coin.Place.X, coin.Place.Y))];
        foreach (var coin in cell.coinImages.Reverse()) coins.With(coin);
        player.Clips.Add(open);
        return cell;
    }

    /// <summary>Builds a crossed-out number: the price or amount before a sale.</summary>
    static SceneObject BuildCrossedOutText() => Note("", Normal).With(Divider().Tinted(Coral).Pin(Align.Center).FillWidth(-4));
}
