namespace Zorvane.Scripts.Managers.Ads.VideoAds;

/// <summary>A separate screen stack for house videos, which remains usable while the game's stack is locked.</summary>
public sealed class VideoAdsNavigationScreen : NavigationScreen
{
    static VideoAdsNavigationScreen? instance;

    static VideoAdsNavigationScreen() => Statics.OnReset(static () => instance = null);

    public static VideoAdsNavigationScreen? Instance
    {
        get
        {
            if (!instance.Alive()) instance = Scene.Find<VideoAdsNavigationScreen>();
            return instance;
        }
    }

    [Inject]
    void Construct(IUIScreenFactory screenFactory) => ScreenFactory = screenFactory;
}
