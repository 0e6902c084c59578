namespace Zorvane.Scripts.Game;

/// <param name="Cost">In coins.</param>
public sealed record PowerupPurchaseIntent(PowerUpType Type, int PurchaseAmount, int Cost);

/// <summary>Offers charges of one power-up for coins.</summary>
public sealed partial class PowerupPurchaseView : BackwardScreen<PowerupPurchaseIntent>
{
    const string CollectKey = "collect_animation";
    const float PulseScale = 1.3f;

    public TextLabel purchaseAmountValue = null!, costValue = null!;
    public UIState<PowerUpType> pictures = [];
    /// <summary>What flies to the button, one for each charge.</summary>
    public Dictionary<PowerUpType, BaseFlyItem> powerUpFlyItems = [];
    /// <summary>Seconds between two charges that set out for the button.</summary>
    public float delayBetweenFlyItems = 0.05f;

    readonly TaskCompletionSource<bool> answer = new();
    ILiveOpsPowerupPurchaseClosedTriggerController liveOpsTrigger = null!;

    [Inject]
    void Construct(ILiveOpsPowerupAttributes attributes, ILiveOpsPowerupPurchaseClosedTriggerController liveOpsTrigger)
    {
        attributes.PurchasePopupShown();
        this.liveOpsTrigger = liveOpsTrigger;
    }

    public override string ScreenName() => ScreenNames.PowerUpPurchase;

    public override void OnScreenLoading()
    {
        base.OnScreenLoading();
        pictures.SetState(Intent!.Type);
        purchaseAmountValue.Text = $"{Intent.PurchaseAmount}";
        costValue.Text = $"{Intent.Cost}";
    }

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        liveOpsTrigger.PowerupPurchaseScreenLoaded();
    }

    public override void OnClose()
    {
        base.OnClose();
        answer.TrySetResult(false);
        liveOpsTrigger.PowerupPurchaseScreenClosed();
    }

    /// <summary>Whether the player wants to buy.</summary>
    public Task<bool> WaitForAnswer() => answer.Task;

    public void OnClickBuy()
    {
        liveOpsTrigger.BuyButtonClicked();
        answer.TrySetResult(true);
    }

    /// <summary>Closes the offer, also below another page. Without an answer that counts as a refusal.</summary>
    public Task Hide() => this.IsOpen() ? Navigation.Remove(this, animated: true) : Task.CompletedTask;

    /// <summary>Closes, while the charges fly to the button.</summary>
    public async Task CollectAndHide(PowerUpButtonStates target)
    {
        using (new InputLocker(Navigation, CollectKey)) await Task.WhenAll(Hide(), FlyPowerUpToButton(target));
    }

    /// <summary>Ends when the last charge has landed, or with the game that it flies in.</summary>
    async Task FlyPowerUpToButton(PowerUpButtonStates target)
    {
        var button = target.Rectangle;
        var left = Intent!.PurchaseAmount;
        for (var i = 0; i < Intent.PurchaseAmount; i++)
            powerUpFlyItems[Intent.Type].Instantiate(Object).StartFlyAnimation(target, () =>
            {
                Tweens.Kill(button, complete: true);
                Tweens.Scale(button, PulseScale, delayBetweenFlyItems / 2).From(1).Loops(2, LoopKind.Yoyo);
                left--;
            }, delayBetweenFlyItems * i);
        while (left > 0 && target.Alive()) await Time.NextFrame();
    }
}
