namespace Zorvane.Scripts.Installers;

/// <summary>Adverts: what the game asks for, when it may, and what this computer shows.</summary>
public sealed class AdsInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        LoadTexts("Adverts");
        PlayingTips.Register();
        TestAdvert.Register();
        Templates.Register<VideoAdPopup>("VideoAdPopup", VideoAdPopup.Build);
    }

    public override void InstallBindings()
    {
        Container.Bind<ICustomGameplayInstaller>().To<MidGameAdsInstaller>().AsSingle();
        Container.BindInterfaces<AppLifecycleAdsController>().AsSingle();
        Container.BindInterfacesAndSelf<ZorvaneAdManager>().AtStart().OnCreated(static (_, ads) => SDK.Ads = ads);
    }
}
