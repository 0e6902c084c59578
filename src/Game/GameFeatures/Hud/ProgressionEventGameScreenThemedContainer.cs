/*
 * Instantiates the themed background from the active journey's asset bundle under this object when
 * Initialize is called. Nothing is added outside journey mode, with the remote flag off, without a
 * bundle name or when the bundle yields no background.
 */
namespace Zorvane.Scripts.Game;

/// <summary>
/// Shows the background of the active journey behind its levels, if this is enabled in remote config.
/// </summary>
public sealed class ProgressionEventGameScreenThemedContainer : Component
{
    LazyInject<IJourneyManager> journey = null!;
    LazyInject<IAssetBundleProvider> bundles = null!;
    LazyInject<IRemoteConfig> remoteConfig = null!;

    [Inject]
    void Construct(
        LazyInject<IJourneyManager> journey,
        LazyInject<IAssetBundleProvider> bundles,
        LazyInject<IRemoteConfig> remoteConfig)
    {
        this.journey = journey;
        this.bundles = bundles;
        this.remoteConfig = remoteConfig;
    }

    public void Initialize(GameLogic.GameMode mode)
    {
        // Checked before any lazy dependency is read, so other modes do not resolve the journey,
        // bundles or remote config here.
        if (mode != GameLogic.GameMode.Journey) return;
        if (!remoteConfig.Value!.GetBool("journey_game_screen_theme_enabled")) return;
        if (journey.Value!.GetActiveEventSaveData()?.AssetBundle is not { Length: > 0 } bundle) return;

        var look = new AssetBundleWrapper<ProgressionEventsConfig>(bundles.Value!, bundle).BundleObject;
        if (look?.gameThemedBackground is { } background) background.Instantiate(Object).SetActive(true);
    }
}
