namespace Corvantis.Ads;

/// <summary>
/// The ad network for desktop systems. It shows the game's own ads as rewarded videos. Testers can switch to
/// placeholders for all kinds of ads.
/// </summary>
/// <param name="adTemplates">
/// The names of the templates of the game's own ads, each of which has a <see cref="FullScreenAdvert"/>.
/// </param>
public sealed class DesktopNetwork(IReadOnlyList<string> adTemplates, bool isTest = false) : IMediationSdk
{
    const int LoadMilliseconds = 300;
    const int NoConnection = -1009;
    const int NothingToShow = 204;
    const int CannotDisplay = -1;

    readonly HashSet<string> loaded = [];
    /// <summary>
    /// Determines the next ad. Starts at a random value, so that not every launch begins with the same ad.
    /// </summary>
    int nextAdIndex = GlobalRandom.Range(0, adTemplates.Count);
    SceneObject? banner;

    public event Action<AdFormat, AdEvent, int>? AdEventRaised;

    public bool IsTablet => false;

    public void Initialize(string? key, string userId, Action initialized) => initialized();

    public void Load(AdFormat format, string adUnit) => TaskExtensions.RunTask(async () =>
    {
        await Time.Delay(LoadMilliseconds);

        var isOffline = isTest && Device.Network == Zorvane.Engine.Network.None;
        if (isOffline || !Has(format))
        {
            AdEventRaised?.Invoke(format, AdEvent.FailedToLoad, isOffline ? NoConnection : NothingToShow);
            return;
        }

        // Build the template now, so that the ad opens without a delay.
        if (format != AdFormat.Banner) Templates.Find(NextTemplateFor(format));
        loaded.Add(adUnit);
        AdEventRaised?.Invoke(format, AdEvent.Loaded, 0);
    });

    public bool IsReady(AdFormat format, string adUnit) => loaded.Contains(adUnit);

    public void Show(AdFormat format, string adUnit)
    {
        var wasLoaded = loaded.Remove(adUnit);
        if (!wasLoaded || AdBlocker.Instance is not { } stage)
        {
            AdEventRaised?.Invoke(format, AdEvent.FailedToDisplay, CannotDisplay);
            return;
        }

        var template = Templates.Find(NextTemplateFor(format))!;
        nextAdIndex++;
        var advert = template.Instantiate(stage.Object).Get<FullScreenAdvert>()!;
        advert.Play(isSeen =>
        {
            if (isSeen && format == AdFormat.Rewarded) AdEventRaised?.Invoke(format, AdEvent.RewardEarned, 0);
            AdEventRaised?.Invoke(format, AdEvent.Hidden, 0);
        });
        AdEventRaised?.Invoke(format, AdEvent.Shown, 0);
    }

    public AdInfo? InfoOf(string adUnit) =>
        isTest ? new AdInfo(adUnit, "Test", "sign", Revenue: 0) : new AdInfo(adUnit, "House", "film", Revenue: 0);

    public void CreateBanner(string adUnit, BannerPosition position)
    {
        if (AdBlocker.Instance is not { } stage) return;

        banner = TestAdvert.Banner(position).Instantiate(stage.Object);
        AdEventRaised?.Invoke(AdFormat.Banner, AdEvent.Loaded, 0);
    }

    public void ShowBanner(string adUnit) => SetBanner(true);
    public void HideBanner(string adUnit) => SetBanner(false);

    public void DestroyBanner(string adUnit)
    {
        if (banner.Alive()) banner.Destroy();
    }

    bool Has(AdFormat format) => isTest || (format == AdFormat.Rewarded && adTemplates.Count > 0);

    string NextTemplateFor(AdFormat format) =>
        isTest ? TestAdvert.NameOf(format) : adTemplates[nextAdIndex % adTemplates.Count];

    void SetBanner(bool on)
    {
        if (banner.Alive()) banner.SetActive(on);
    }

    // These settings have no effect on the ads of this network.
    public void SetMuted(bool muted) { }
    public void SetVerboseLogging(bool verbose) { }
    public void SetHasUserConsent(bool consent) { }
    public void SetExtraParameter(string adUnit, string key, string value) { }
    public void SetLocalExtraParameter(string adUnit, string key, object value) { }

    public void ShowMediationDebugger() => Log.Info($"[QRVSDK][Ads] Loaded: {string.Join(", ", loaded)}");
}
