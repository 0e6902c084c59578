namespace Zorvane.Scripts.Game;

/// <summary>
/// Updates a power-up button to show the remaining amount or, if there are none left, how to get more.
/// </summary>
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

/// <summary>Updates the button of a power-up that is bought with coins.</summary>
public sealed class PowerupPurchasableCoins(PowerUpButtonStates button) : BasePowerupPurchasableHelper(button)
{
    protected override PowerUpButtonState GetPurchasingState() => PowerUpButtonState.Purchase;
}

/// <summary>
/// Updates the button of a power-up that is earned by watching an ad, depending on whether one is available.
/// </summary>
public sealed class PowerupPurchasableAds : BasePowerupPurchasableHelper
{
    readonly DisposableAdStateListener listener;
    readonly AdType adType;
    long amount;

    public PowerupPurchasableAds(PowerUpButtonStates button, DisposableAdStateListener listener, AdType adType)
        : base(button)
    {
        this.listener = listener;
        this.adType = adType;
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

/// <summary>Raises an event whenever the network or ad availability changes, until it is disposed.</summary>
public sealed class DisposableAdStateListener : IDisposable
{
    readonly BoolObserved[] flags =
        [AdStateListener.InternetAvailable, AdStateListener.RewardedAdAvailable, AdStateListener.InterstitialAvailable];

    public DisposableAdStateListener()
    {
        foreach (var flag in flags) flag.OnChangeObserved += RaiseOnChange;
    }

    public event Action? OnChange;

    public bool InternetAvailable => AdStateListener.InternetAvailable.Value;
    public bool RewardedAvailable => AdStateListener.RewardedAdAvailable.Value;
    public bool InterstitialAvailable => AdStateListener.InterstitialAvailable.Value;

    public void Dispose()
    {
        foreach (var flag in flags) flag.OnChangeObserved -= RaiseOnChange;
    }

    void RaiseOnChange() => OnChange?.Invoke();
}
