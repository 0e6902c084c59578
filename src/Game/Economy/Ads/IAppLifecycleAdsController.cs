namespace Zorvane.Scripts.Managers.Ads;

/// <summary>
/// Requests an ad when the player returns to the app after a short time, unless the pause was planned.
/// </summary>
public interface IAppLifecycleAdsController
{
    void Initialize();

    /// <summary>
    /// Announces a planned pause, such as a visit to a web page or the store, after which no ad is requested.
    /// </summary>
    /// <param name="isAutoReset">
    /// Whether the pause ends when the player returns, or only with <see cref="EndPlannedPause"/>.
    /// </param>
    void StartPlannedPause(bool isAutoReset);
    void EndPlannedPause();

    /// <summary>Raised when an ad should be shown. Passes its placement.</summary>
    event Action<string>? OnInterstitialShowRequested;
}
