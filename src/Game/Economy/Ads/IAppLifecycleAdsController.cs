namespace Zorvane.Scripts.Managers.Ads;

/// <summary>Requests an ad when the player soon returns to the app, unless the game itself made them leave it.</summary>
public interface IAppLifecycleAdsController
{
    void Initialize();

    /// <summary>Must be called before the game makes the player leave it for a web page, a system prompt or the store.</summary>
    /// <param name="isAutoReset">Whether the first return ends the planned pause. If not, <see cref="EndPlannedPause"/> does.</param>
    void StartPlannedPause(bool isAutoReset);
    void EndPlannedPause();

    /// <summary>Raised with the placement of the ad.</summary>
    event Action<string>? OnInterstitialShowRequested;
}
