using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public sealed partial class PowerupPurchaseView
{
    public static SceneObject Build()
    {
        var root = Popup("PowerupPurchase").Add(out PowerupPurchaseView view);
        var art = Box("Art").Size(300, 300).With(Rays(360).Pin(Align.Center));
        var (names, explanations) = (Box("Names").Size(700, 64), Box("Explanations").Size(740, 92));
        foreach (var type in Enum.GetValues<PowerUpType>())
        {
            var (picture, name) =
                (PowerUpPicture.Build(type, 170).Pin(Align.Center), Title("", Large).Term($"PowerUps/{type}/Title").Pin(Align.Center));
            art.With(picture.Hidden());
            names.With(name.Hidden());
            var explanation = Paragraph("").Term($"PowerUps/{type}/Explanation").Aligned(Align.Center).Fill();
            explanations.With(explanation.Hidden());
            view.pictures.Add(type, picture, name, explanation);
            view.powerUpFlyItems.Add(type, PowerUpPicture.BuildFlying(type));
        }
        root.With(
            CloseButton().OnClick(view, static v => v.OnBackButton()),
            names,
            art.With(Badge("3").Pin(Align.BottomRight, 30, 50).Get(out view.purchaseAmountValue)),
            explanations,
            AnswerButtons(MainButton("100", Tiles.Coin).Get(out view.costValue).OnClick(view, static v => v.OnClickBuy())));
        view.Transparent = true;
        return root;
    }
}

/// <summary>Builds the pictures of power-ups.</summary>
static class PowerUpPicture
{
    public static SceneObject Build(PowerUpType type, float size) => type switch
    {
        PowerUpType.SingleTile => Art(Tiles.Gold).Size(size * 0.74f, size * 0.74f),
        PowerUpType.Arrow => Art(Icons.ArrowRight).Tinted(Coral).Size(size, size),
        _ => Art(Icons.ArrowUp).Tinted(Coral).Size(size, size),
    };

    /// <summary>Builds a purchased power-up that flies to its button.</summary>
    public static BaseFlyItem BuildFlying(PowerUpType type)
    {
        Glow(180).Add(out BaseFlyItem item).With(Build(type, 88).Pin(Align.Center));
        (item.animationDuration, item.destroyDelay) = (0.5f, 0);
        return item;
    }
}
