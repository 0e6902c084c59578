using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public sealed partial class PowerUpButtonStates
{
    const float Width = 156, Height = 140;

    public static SceneObject Build(SceneObject picture)
    {
        var root = Box("PowerUp").Size(Width, Height).Add(out PowerUpButtonStates view).Add(out view.canvasGroup).With(
            Glow(300).Named("Highlight").Pin(Align.Center).Hidden().Get(out view.highlight),
            Raised<DraggableButton>(ButtonStyle.Quiet, "Button", corner: 36).Fill().Get(out view.button).With(picture));
        var count = Sign(Badge("3").Get(out view.counter));
        var buy = Sign(Token(Icons.Plus));
        var ad = Sign(Token(Icons.Play));
        var waits = Within(Spinner());
        var offline = Within(Art(Icons.Globe).Tinted(QuietInk));
        var locked = Within(Art(Icons.Lock).Tinted(QuietInk));
        root.With(count, buy, ad, waits, offline, locked);
        view.powerUpStates = new()
        {
            { PowerUpButtonState.Locked, locked }, { PowerUpButtonState.LockedTooltip, locked }, { PowerUpButtonState.Default, count },
            { PowerUpButtonState.Loading, waits }, { PowerUpButtonState.NoConnection, offline },
            { PowerUpButtonState.RewardedAd, ad }, { PowerUpButtonState.Purchase, buy }, { PowerUpButtonState.NoBadge, [] },
        };
        return root;

        static SceneObject Sign(SceneObject sign) => sign.Pin(Align.TopRight, -18, -14).Hidden();
        static SceneObject Within(SceneObject sign) => sign.Size(40, 40).Pin(Align.TopRight, 10, 10).Hidden();
    }
}
