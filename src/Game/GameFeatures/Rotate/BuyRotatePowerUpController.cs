/*
 * Ties the button to its token count and its animations: a change reported by itemDisplayer calls
 * Refresh, and a successful purchase plays a receive animation before refreshing.
 */
using Zorvane.Scripts.UI;

namespace Zorvane.Scripts.Managers.Currency;

/// <summary>The button of the rotate power-up. Sells the player a token if they have none left.</summary>
public sealed partial class BuyRotatePowerUpController : AbstractBuyItemController<RotatePowerUpData>
{
    const int Amount = 1;

    public Button button = null!;
    public Button turnOffButton = null!;
    public RotateCurrencyDisplayer itemDisplayer = null!;
    public RotateTokenStates rotateTokenStates = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        itemDisplayer.OnChangeRotatesCount += Refresh;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        itemDisplayer.OnChangeRotatesCount -= Refresh;
    }

    protected override void OnBuyComplete(bool success)
    {
        if (!success) return;
        // Both calls set the same count but fire different triggers, so the animator enters
        // Receive when the economy is available and ReceiveAfterAd when it is not.
        if (EconomyInitializeHelper.EconomyAvailable()) rotateTokenStates.ReceiveToken(Amount);
        else rotateTokenStates.ReceiveTokenAfterAd(Amount);
        Refresh();
    }
}
