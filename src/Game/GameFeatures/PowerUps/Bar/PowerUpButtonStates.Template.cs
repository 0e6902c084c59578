/*
 * Builds a power-up button around the given picture, with a highlight behind it and a set of
 * corner signs. The signs start hidden, and SetPowerUpState later selects among them through the
 * state table filled here.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public sealed partial class PowerUpButtonStates
{
    const float Width = 156;
    const float Height = 140;

    public static SceneObject Build(SceneObject picture)
    {
        var root = Box("PowerUp").Size(Width, Height).Add(out PowerUpButtonStates view).Add(out view.canvasGroup);
        var highlight = Glow(300).Named("Highlight").Pin(Align.Center).Hidden().Get(out view.highlight);
        var button = Raised<DraggableButton>(ButtonStyle.Quiet, "Button", corner: 36).Fill().Get(out view.button);

        var count = OnCorner(Badge("3").Get(out view.counter));
        var buy = OnCorner(Token(Icons.Plus));
        var ad = OnCorner(Token(Icons.Play));
        var loading = InsideCorner(Spinner());
        var offline = InsideCorner(Art(Icons.Globe).Tinted(QuietInk));
        var locked = InsideCorner(Art(Icons.Lock).Tinted(QuietInk));
        // Both locked states share one padlock. NoBadge has an empty list, so no sign belongs to
        // it.
        view.powerUpStates = new()
        {
            { PowerUpButtonState.Locked, locked },
            { PowerUpButtonState.LockedTooltip, locked },
            { PowerUpButtonState.Default, count },
            { PowerUpButtonState.Loading, loading },
            { PowerUpButtonState.NoConnection, offline },
            { PowerUpButtonState.RewardedAd, ad },
            { PowerUpButtonState.Purchase, buy },
            { PowerUpButtonState.NoBadge, [] },
        };

        // The highlight comes before the button to lie behind it, and the signs come after it to
        // lie on top.
        return root.With(highlight, button.With(picture), count, buy, ad, loading, offline, locked);

        // Negative offsets let a badge stick out over the corner, while the positive ones below
        // keep a plain icon within it.
        static SceneObject OnCorner(SceneObject sign) => sign.Pin(Align.TopRight, -18, -14).Hidden();
        static SceneObject InsideCorner(SceneObject sign) => sign.Size(40, 40).Pin(Align.TopRight, 10, 10).Hidden();
    }
}
