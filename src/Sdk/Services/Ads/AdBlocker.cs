namespace Corvantis.Ads;

/// <summary>Covers the game while an ad is on the screen or about to appear.</summary>
public class AdBlocker : ComponentSingleton<AdBlocker>
{
    /// <summary>Covers the whole screen, so that clicks do not reach the game.</summary>
    public Button button = null!;

    public bool IsCovering => button.Object.ActiveSelf;

    public virtual void EnableAdBlocker() => button.Object.SetActive(true);
    public virtual void DisableAdBlocker() => button.Object.SetActive(false);
    public virtual void OnButtonClick() => SDK.Analytics.LogEvent(AnalyticEvents.AdBlockerClick);
}
