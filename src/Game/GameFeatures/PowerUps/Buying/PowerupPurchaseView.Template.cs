/*
 * Builds the popup that sells power-ups for coins, and the pictures that it shares with the bar.
 * One popup serves all types: the view stores a hidden picture, title and explanation for each,
 * plus an item that can fly. When the screen loads, the view shows the set for the requested type
 * and writes the amount and price from its intent.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public sealed partial class PowerupPurchaseView
{
    public static SceneObject Build()
    {
        var root = Popup("PowerupPurchase").Add(out PowerupPurchaseView view);
        view.Transparent = true;

        var art = Box("Art").Size(300, 300).With(Rays(360).Pin(Align.Center));
        var names = Box("Names").Size(700, 64);
        var explanations = Box("Explanations").Size(740, 110);
        foreach (var type in Enum.GetValues<PowerUpType>())
        {
            var picture = PowerUpPicture.Build(type, size: 170).Pin(Align.Center).Hidden();
            var name = Title("", Large).Term($"PowerUps/{type}/Title").Pin(Align.Center).Hidden();
            var explanation = Paragraph("").Term($"PowerUps/{type}/Explanation").Aligned(Align.Center).Fill().Hidden();

            art.With(picture);
            names.With(name);
            explanations.With(explanation);
            view.pictures.Add(type, picture, name, explanation);
            // Not attached to the popup: the view instantiates a copy under itself for each
            // power-up bought.
            view.powerUpFlyItems.Add(type, PowerUpPicture.BuildFlying(type));
        }

        var amount = Badge("3").Pin(Align.BottomRight, 30, 50).Get(out view.purchaseAmountValue);
        art.With(amount);

        var closeButton = CloseButton().OnClick(view, static v => v.OnBackButton());
        // The click only completes the answer; the popup stays open until the purchase helper has
        // finished the payment.
        var buyButton = MainButton("100", Tiles.Coin).Get(out view.costValue).OnClick(view, static v => v.OnClickBuy());
        return root.With(closeButton, names, art, explanations, AnswerButtons(buyButton));
    }
}

/// <summary>Builds the pictures of power-ups.</summary>
static class PowerUpPicture
{
    /// <summary>
    /// Any type other than SingleTile and Arrow gets the upward arrow, so a new type needs its own
    /// case.
    /// </summary>
    public static SceneObject Build(PowerUpType type, float size) => type switch
    {
        PowerUpType.SingleTile => Art(Tiles.Gold).Size(size * 0.74f, size * 0.74f),
        PowerUpType.Arrow => Art(Icons.ArrowRight).Tinted(Coral).Size(size, size),
        _ => Art(Icons.ArrowUp).Tinted(Coral).Size(size, size),
    };

    /// <summary>Builds a purchased power-up that flies to its button.</summary>
    public static BaseFlyItem BuildFlying(PowerUpType type)
    {
        var glow = Glow(180).Add(out BaseFlyItem item);
        // Three items starting 0.05 s apart land after about 0.5, 0.55 and 0.6 s.
        item.animationDuration = 0.5f;
        item.destroyDelay = 0;

        glow.With(Build(type, size: 88).Pin(Align.Center));
        return item;
    }
}
