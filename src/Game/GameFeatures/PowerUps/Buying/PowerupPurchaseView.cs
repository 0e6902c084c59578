namespace Zorvane.Scripts.Game;

/// <param name="Cost">The price in coins.</param>
public sealed record PowerupPurchaseIntent(PowerUpType Type, int PurchaseAmount, int Cost);

/// <summary>A popup that sells one kind of power-up for coins.</summary>
public sealed partial class PowerupPurchaseView : BackwardScreen<PowerupPurchaseIntent>
{
    const string CollectKey = "collect_animation";
    const float PulseScale = 1.3f;

    public TextLabel purchaseAmountValue = null!;
    public TextLabel costValue = null!;
    public UIState<PowerUpType> pictures = [];
    /// <summary>The templates for purchased power-ups, which fly to the button.</summary>
    public Dictionary<PowerUpType, BaseFlyItem> powerUpFlyItems = [];
    /// <summary>The interval at which purchased power-ups start flying, in seconds.</summary>
    public float delayBetweenFlyItems = 0.05f;

    ILiveOpsPowerupPurchaseClosedTriggerController liveOpsTrigger = null!;
    readonly TaskCompletionSource<bool> answer = new();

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

    /// <summary>Completes with true if the player chooses to buy, or with false when the popup is closed.</summary>
    public Task<bool> WaitForAnswer() => answer.Task;

    public void OnClickBuy()
    {
        liveOpsTrigger.BuyButtonClicked();
        answer.TrySetResult(true);
    }

    /// <summary>
    /// Closes the popup, even if it is covered by another screen. If the player has not answered yet, this counts as a
    /// refusal.
    /// </summary>
    public Task Hide() => this.IsOpen() ? Navigation.Remove(this, animated: true) : Task.CompletedTask;

    /// <summary>Closes the popup while the purchased power-ups fly to the button.</summary>
    public async Task CollectAndHide(PowerUpButtonStates target)
    {
        using (new InputLocker(Navigation, CollectKey)) await Task.WhenAll(Hide(), FlyPowerUpToButton(target));
    }

    /// <summary>Completes when the last power-up has landed or the game is closed.</summary>
    async Task FlyPowerUpToButton(PowerUpButtonStates target)
    {
        var button = target.Rectangle;
        var remaining = Intent!.PurchaseAmount;
        for (var i = 0; i < Intent.PurchaseAmount; i++)
        {
            var item = powerUpFlyItems[Intent.Type].Instantiate(Object);
            item.StartFlyAnimation(target, OnLanded, delayBetweenFlyItems * i);
        }
        while (remaining > 0 && target.Alive()) await Time.NextFrame();

        void OnLanded()
        {
            Tweens.Kill(button, complete: true);
            Tweens.Scale(button, PulseScale, delayBetweenFlyItems / 2).From(1).Loops(2, LoopKind.Yoyo);
            remaining--;
        }
    }
}
