namespace Zorvane.Scripts.Managers.Ads;

/// <summary>Asks for an advert when the player comes back soon, unless the game itself has sent him out.</summary>
public interface IAppLifecycleAdsController
{
    void Initialize();

    /// <summary>The game sends the player out: to a page, a prompt or the store.</summary>
    /// <param name="isAutoReset">The first return ends it; otherwise <see cref="EndPlannedPause"/> does.</param>
    void StartPlannedPause(bool isAutoReset);
    void EndPlannedPause();

    /// <summary>With the placement.</summary>
    event Action<string>? OnInterstitialShowRequested;
}
