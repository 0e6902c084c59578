namespace Zorvane.Scripts.Managers.Ads;

/// <summary>Requests an ad when the player returns to the app after a short time, unless the game itself made them leave.</summary>
public interface IAppLifecycleAdsController
{
    void Initialize();

    /// <summary>Must be called when the game sends the player to a web page, a system prompt or the store.</summary>
    /// <param name="isAutoReset">Whether the pause ends when the player returns, or only with <see cref="EndPlannedPause"/>.</param>
    void StartPlannedPause(bool isAutoReset);
    void EndPlannedPause();

    /// <summary>Raised when an ad should be shown. Passes its placement.</summary>
    event Action<string>? OnInterstitialShowRequested;
}
