/*
 * Polls the ad manager and the device in OnFrame and copies the answers into three observable
 * flags, which count as false while no ad manager exists.
 */
namespace Zorvane.Scripts.Managers.Ads;

/// <summary>Publishes whether ads and the network are available, for buttons that depend on them.</summary>
public sealed class AdStateListener : ComponentSingleton<AdStateListener>
{
    public static BoolObserved InterstitialAvailable { get; private set; } = new(false);
    public static BoolObserved RewardedAdAvailable { get; private set; } = new(false);
    public static BoolObserved InternetAvailable { get; private set; } = new(false);

    /// <summary>
    /// A reset replaces the observables themselves, so code that kept an old one gets no further
    /// updates and must read the property again.
    /// </summary>
    static AdStateListener() => Statics.OnReset(static () =>
    {
        InterstitialAvailable = new(false);
        RewardedAdAvailable = new(false);
        InternetAvailable = new(false);
    });

    protected override void OnFrame()
    {
        InterstitialAvailable.Value = ZorvaneAdManager.Instance is { HasCachedInterstitial: true };
        RewardedAdAvailable.Value = ZorvaneAdManager.Instance is { HasCachedRewardedVideo: true };
        InternetAvailable.Value = Device.Network != Zorvane.Engine.Network.None;
    }
}
