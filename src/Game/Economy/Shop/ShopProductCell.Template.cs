/*
 * Builds the object tree of a coin pack and fills the fields through which the rest of
 * ShopProductCell updates it. Build creates the cell first, because the helpers for the picture,
 * the labels and the price store their objects in it. The sale states come last, since they refer
 * to labels that those helpers create. ModelUpdated and Resize later set the texts, the visible
 * coins and the height.
 */
using System.Numerics;
using Corvantis.LiveOps;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ShopProductCell
{
    /// <summary>
    /// Played once the pack's delay is over; until then the pack has alpha 0. The fade ends at 0.16
    /// s, the growth from 0.9 to full size at 0.24 s.
    /// </summary>
    static readonly Clip open = new Clip("Open", 0.24f)
        .Alpha("", new(0, 0), new(0.16f, 1))
        .Scale("", new(0, 0.9f), new(0.24f, 1));

    /// <summary>
    /// The positions and sizes of the coins in a pack's picture. Each pack shows one more coin than the previous one.
    /// </summary>
    static readonly (Vector2 Place, float Size)[] coins =
        [(new(0, -6), 120), (new(-46, -30), 96), (new(48, -32), 96), (new(-30, 38), 84), (new(36, 42), 84)];

    /// <summary>
    /// Resize clamps to these heights and maps them to coin scales from 1 to MaxPileScale: 262 is
    /// halfway, (262 - 208) / 108 = 0.5, which gives 1.1.
    /// </summary>
    const float MinHeight = 208;
    const float MaxHeight = 316;
    /// <summary>The scale of the coins at the maximum height.</summary>
    const float MaxPileScale = 1.2f;

    public static ShopProductCell Build()
    {
        var pack = Box("Pack").Height(MinHeight).Add(out ShopProductCell cell)
            .Add(out CanvasGroup _).Add(out GroupFadeLayer _).Add(out ClipPlayer _).AsRow(spacing: 24);
        pack.With(BuildPile(cell), BuildContent(cell), BuildPrice(cell));

        var regularPrice = cell.preDiscountPriceLabel.Object;
        var regularAmount = cell.preDiscountValueLabel.Object;
        var gain = cell.moreValuePercentLabel.Object;
        cell.saleState = new()
        {
            { SaleType.None },
            { SaleType.PriceCut, regularPrice },
            { SaleType.MoreValue, regularAmount, gain },
            { SaleType.ExtraAmount, regularAmount, gain },
        };
        return cell;
    }

    static SceneObject BuildPile(ShopProductCell cell)
    {
        // The order matters: ModelUpdated shows coins 0 to Index, so the second pack shows two and
        // the fifth shows all five. Coin 0 is also where the bought coins start to fly.
        cell.coinImages =
        [
            .. coins.Select(static coin =>
                Art(Tiles.Coin, "Coin").Size(coin.Size, coin.Size).Pin(Align.Center, coin.Place.X, coin.Place.Y)),
        ];
        // The first coin is on top.
        return Box("Pile").Size(220, 200).Get(out cell.pile).With([.. cell.coinImages.Reverse()]);
    }

    /// <summary>Builds the pack's label and its number of coins.</summary>
    static SceneObject BuildContent(ShopProductCell cell)
    {
        var mostPopular = Badge("Most popular").Term("Shop/Label/most_popular");
        var bestValue = Badge("Best value").Term("Shop/Label/best_value");
        var specialOffer = Badge("Special offer").Term("Shop/Label/special_offer");
        cell.labelState = new()
        {
            { ShopLabelUIState.LabelType.None },
            { ShopLabelUIState.LabelType.MostPopular, mostPopular },
            { ShopLabelUIState.LabelType.BestValue, bestValue },
            { ShopLabelUIState.LabelType.SpecialOffer, specialOffer },
        };

        var amount = Title("650", Large).Get(out cell.valueLabel);
        // For 650 coins at 150 percent, ShowSale computes 650 * 100 / 150 = 433.33 here, before
        // rounding, and a gain of 50 percent.
        var regularAmount = BuildCrossedOutText().Get(out cell.preDiscountValueLabel);
        var gain = Title("+50%", Normal).Tinted(Coral).Get(out cell.moreValuePercentLabel);
        var amounts = Row(amount, regularAmount, gain).AsRow(spacing: 18);

        return Column(mostPopular, bestValue, specialOffer, amounts).AsColumn(spacing: 6, align: Align.Left).FillRest();
    }

    static SceneObject BuildPrice(ShopProductCell cell)
    {
        // In a price cut, ShowSale moves the button's price here and puts the reduced price on the
        // button.
        var regularPrice = BuildCrossedOutText().Get(out cell.preDiscountPriceLabel);
        var buyButton = MainButton("5").Named("Buy").Width(300)
            .Get(out cell.priceLabel).OnClick(cell, static c => c.OnBuyButtonClick());
        return Column(regularPrice, buyButton).AsColumn(spacing: 12);
    }

    /// <summary>Builds a crossed-out number: the price or amount before a sale.</summary>
    static SceneObject BuildCrossedOutText()
    {
        var line = Divider().Tinted(Coral).Pin(Align.Center).FillWidth(-4);
        return Note("", Normal).With(line);
    }
}
