namespace Corvantis.Ads;

/// <summary>Covers the game while it waits for an ad to load or to end.</summary>
public class AdBlocker : ComponentSingleton<AdBlocker>
{
    /// <summary>The cover, which keeps clicks from reaching the game.</summary>
    public Button button = null!;

    public bool IsCovering => button.Object.ActiveSelf;

    public virtual void EnableAdBlocker() => button.Object.SetActive(true);
    public virtual void DisableAdBlocker() => button.Object.SetActive(false);
    public virtual void OnButtonClick() => SDK.Analytics.LogEvent(AnalyticEvents.AdBlockerClick);
}
