/*
 * Registers the texts, house ads and popup template first, and then binds the ad services, with
 * the ad manager also published as SDK.Ads once it has been created.
 */
namespace Zorvane.Scripts.Installers;

/// <summary>Installs the game's ads.</summary>
public sealed class AdsInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        LoadTexts("Adverts");
        PlayingTips.Register();
        TestAdvert.Register();
        Templates.Register<VideoAdPopup>("VideoAdPopup", VideoAdPopup.Build);
        DebugNavigationOpenScreen.BindScreen<VideoAdPopup, VideoAdPopupIntent>(CreateDebugIntent, animated: true);
    }

    public override void InstallBindings()
    {
        Container.Bind<ICustomGameplayInstaller>().To<MidGameAdsInstaller>().AsSingle();
        Container.BindInterfaces<AppLifecycleAdsController>().AsSingle();
        Container.BindInterfacesAndSelf<ZorvaneAdManager>().AtStart().OnCreated(static (_, ads) => SDK.Ads = ads);
    }

    /// <summary>
    /// Without a redirect URL, a click on the video opens nothing. The empty payload is still
    /// needed, because the popup copies it for every event.
    /// </summary>
    static VideoAdPopupIntent CreateDebugIntent()
    {
        var path = VideoAdsManager.FilePath("res://Videos/MoveAfterMove")!;
        return new(path, RedirectUrl: null, BasePayload: new Dictionary<string, string?>());
    }
}
