namespace Zorvane.Scripts.Managers.Ads.VideoAds;

/// <summary>A stack of its own for house videos, which stays in use while the game's stack is locked.</summary>
public sealed class VideoAdsNavigationScreen : NavigationScreen
{
    static VideoAdsNavigationScreen? instance;

    static VideoAdsNavigationScreen() => Statics.OnReset(static () => instance = null);

    public static VideoAdsNavigationScreen? Instance => instance.Alive() ? instance : instance = Scene.Find<VideoAdsNavigationScreen>();

    [Inject]
    void Construct(IUIScreenFactory screenFactory) => ScreenFactory = screenFactory;
}
