using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public sealed partial class PowerUpButtonStates
{
    const float Width = 156, Height = 140;

    public static SceneObject Build(SceneObject picture)
    {
        var root = Box("PowerUp").Size(Width, Height).Add(out PowerUpButtonStates view).Add(out view.canvasGroup).With(
            Glow(300).Named("Highlight").Pin(Align.Center).Hidden().Get(out view.highlight),
            Raised<DraggableButton>(Glaze.Quiet, "Button", corner: 36).Fill().Get(out view.button).With(picture));
        var count = Sign(Badge("3").Get(out view.counter));
        var buy = Sign(Token(Icons.Plus));
        var ad = Sign(Token(Icons.Play));
        var waits = Sign(Spinner().Size(48, 48));
        var offline = Sign(Art(Icons.Globe).Tinted(QuietInk).Size(48, 48));
        var locked = Sign(Art(Icons.Lock).Tinted(QuietInk).Size(48, 48));
        root.With(count, buy, ad, waits, offline, locked);
        view.powerUpStates = new()
        {
            { PowerUpButtonState.Locked, locked }, { PowerUpButtonState.LockedTooltip, locked }, { PowerUpButtonState.Default, count },
            { PowerUpButtonState.Loading, waits }, { PowerUpButtonState.NoConnection, offline },
            { PowerUpButtonState.RewardedAd, ad }, { PowerUpButtonState.Purchase, buy }, { PowerUpButtonState.NoBadge, [] },
        };
        return root;

        static SceneObject Sign(SceneObject sign) => sign.Pin(Align.TopRight, -18, -14).Hidden();
    }
}
