namespace Zorvane.Scripts.Managers.Ads;

/// <summary>What kind of advert was shown.</summary>
public enum AdShowType { None = 0, Real = 1, Offline = 2 }

/// <summary>What came of a request to show an advert.</summary>
public readonly record struct AdShowResultExtended(string Placement, AdShowType ShowType)
{
    /// <summary>An advert was there for this placement.</summary>
    public bool AdCheckResult { get; init; }
    public bool WasShown => ShowType != AdShowType.None;
    /// <summary>What it earned.</summary>
    public double Revenue { get; init; }
}

/// <summary>
/// Stands in for the game's adverts: every request ends at once, and nothing was shown. The game screen has no area for banners.
/// </summary>
public sealed class ZorvaneAdManager : AdManager
{
    /// <summary>A video covers the game, or has gone again.</summary>
    public event Action VideoAdOpened { add { } remove { } }
    /// <inheritdoc cref="VideoAdOpened"/>
    public event Action VideoAdClosed { add { } remove { } }

    /// <summary>A request to show an interstitial has ended, with one or without.</summary>
    public event Action<AdShowResultExtended> AdShown { add { } remove { } }

    /// <summary>Notes whether the player has just left a finished game.</summary>
    public void SetGameAdAbandonedFlag(bool abandoned) { }

    public void ShowBanner() { }
    public void HideBanner() { }

    /// <summary>Calls back when the advert is over, or at once when there is none.</summary>
    public void ShowInterstitialWithExtendedResult(
        string placement, Action<AdShowResultExtended> callback, IReadOnlyDictionary<string, string>? customAnalyticsParams) =>
        callback(new(placement, AdShowType.None));

    /// <summary>Ends when the adverts that come before a game are over; tells of each one that was shown.</summary>
    public Task ShowInterstitialsBeforeGameOpen(GameIntent intent, string placement, Action<AdShowResultExtended>? onAdWatched) =>
        Task.CompletedTask;
}
