/*
 * Builds the button's object tree and stores the parts that need later access in the controller's
 * fields, then lets RotateTokenStates add its animator and tokens to the same root.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Managers.Currency;

public sealed partial class BuyRotatePowerUpController
{
    /// <summary>Builds the button and the tokens. The tokens are later moved to the bank.</summary>
    public static SceneObject Build()
    {
        var root = Box("Rotate").Fill().Add(out BuyRotatePowerUpController view).Add(out view.rotateTokenStates);
        var button = RoundButton(Icons.Rotate).Fill().Get(out view.button);
        var turnOffButton = RoundButton(Icons.Check).Fill().Hidden().Get(out view.turnOffButton);

        var price = Pill(Tiles.Coin, "1", "Coins").Pin(Align.Center).Get(out view.PriceText);
        price.Rectangle.LocalScale = new(0.75f);
        var video = Token(Icons.Play, size: 58).Pin(Align.Center);
        var locked = Art(Icons.Lock).Size(44, 44).Pin(Align.Center, 0, 44);
        // With an economy the coin price stands for the cost, and without one the video icon does.
        // In CanBuyItem the true entry holds no object, because only the refused state has
        // something to show, the lock.
        view.EconomyEnabled = new() { { Bool.True, price }, { Bool.False, video } };
        view.CanBuyItem = new() { { Bool.True }, { Bool.False, locked } };

        var badge = Badge("0").Pin(Align.Center).Get(out TextLabel number);
        view.itemDisplayer = number.Object.Add<RotateCurrencyDisplayer>();

        // The clips in RotateTokenStates address the boxes "Price" and "Count" by name and fade
        // them, so renaming a box or dropping its CanvasGroup breaks those animations.
        root.With(
            button,
            turnOffButton,
            Box("Price").Size(0, 0).Pin(Align.Top, 0, -24).Add(out CanvasGroup _).With(price, video, locked),
            Box("Count").Size(0, 0).Pin(Align.TopRight, 0, 4).Add(out CanvasGroup _).With(badge));
        view.rotateTokenStates.BuildInto(root);
        return root;
    }
}
