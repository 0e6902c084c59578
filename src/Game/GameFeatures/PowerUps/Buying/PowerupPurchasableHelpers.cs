namespace Zorvane.Scripts.Game;

/// <summary>Sets the state of a power-up's button to what a press on it does.</summary>
public abstract class BasePowerupPurchasableHelper(PowerUpButtonStates button)
{
    public PowerUpButtonStates Button => button;

    public virtual void UpdateState(long amount)
    {
        button.SetPowerUpState(amount > 0 ? PowerUpButtonState.Default : GetPurchasingState());
        button.SetCount(amount);
    }

    public void SetLocked() => button.SetPowerUpState(PowerUpButtonState.Locked);

    public void SetHighlightState(bool on) => button.SetHighlightState(on);

    protected abstract PowerUpButtonState GetPurchasingState();
}

/// <summary>For power-ups that the player buys with coins.</summary>
public sealed class PowerupPurchasableCoins(PowerUpButtonStates button) : BasePowerupPurchasableHelper(button)
{
    protected override PowerUpButtonState GetPurchasingState() => PowerUpButtonState.Purchase;
}

/// <summary>For power-ups that the player gets for watching an ad. The button shows whether one is available.</summary>
public sealed class PowerupPurchasableAds : BasePowerupPurchasableHelper
{
    readonly DisposableAdStateListener listener;
    readonly AdType adType;
    long amount;

    public PowerupPurchasableAds(PowerUpButtonStates button, DisposableAdStateListener listener, AdType adType) : base(button)
    {
        (this.listener, this.adType) = (listener, adType);
        listener.OnChange += HandleRefresh;
    }

    bool IsAdAvailable => adType == AdType.Interstitial ? listener.InterstitialAvailable : listener.RewardedAvailable;

    public override void UpdateState(long amount)
    {
        this.amount = amount;
        base.UpdateState(amount);
    }

    protected override PowerUpButtonState GetPurchasingState() =>
        !listener.InternetAvailable ? PowerUpButtonState.NoConnection
        : IsAdAvailable ? PowerUpButtonState.RewardedAd
        : PowerUpButtonState.Loading;

    void HandleRefresh()
    {
        if (amount <= 0) base.UpdateState(0);
    }
}

/// <summary>Raises an event when the network or the available ads change, until the game screen is closed.</summary>
public sealed class DisposableAdStateListener : IDisposable
{
    readonly BoolObserved[] flags =
        [AdStateListener.InternetAvailable, AdStateListener.RewardedAdAvailable, AdStateListener.InterstitialAvailable];

    public DisposableAdStateListener()
    {
        foreach (var flag in flags) flag.OnChangeObserved += Tell;
    }

    public event Action? OnChange;

    public bool InternetAvailable => AdStateListener.InternetAvailable.Value;
    public bool RewardedAvailable => AdStateListener.RewardedAdAvailable.Value;
    public bool InterstitialAvailable => AdStateListener.InterstitialAvailable.Value;

    public void Dispose()
    {
        foreach (var flag in flags) flag.OnChangeObserved -= Tell;
    }

    void Tell() => OnChange?.Invoke();
}
