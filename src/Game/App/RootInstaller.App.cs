public sealed partial class RootInstaller
{
    void BindApp()
    {
        Container.BindInterfacesAndSelf<GeneralPopupSequenceManager>().AtStart();
        Container.Bind<ZorvaneNotificationManager>().FromMethod(static _ => SingleInstance<ZorvaneNotificationManager>.Instance).AsSingle();
        // The lambda reads ZorvaneApplication.Instance when a SurveyManager is resolved, not when
        // it is bound, so the application must exist by then.
        Container.Bind<SurveyManager>().FromMethod(static _ => ZorvaneApplication.Instance!.SurveyManager);
        Container.Bind<RateUsManager>().AsSingle();
        Container.Bind<GameOpening>().AsSingle();
        Container.Bind<IBasicScreenJobProvider>().To<BasicScreenJobProvider>().AsSingle();
        Container.Bind<IBannerShowHelper>().To<BannerShowHelper>().AsSingle();
        Container.BindInterfaces<ZorvaneNavigation>().FromScene().AsSingle();
        Container.BindInterfacesAndSelf<ZorvaneSoundManager>().FromScene().AsSingle();
        // Consumers share one instance and therefore the same observed options.
        // HapticFeedbackManager relies on this to see the player's current choice.
        Container.Bind<ISettingsManager>().To<SettingsManager>().AsSingle();
        Container.BindInterfacesAndSelf<ApplicationActionsManager>().AtStart();
        Container.Bind<IUpdateManager>().To<UpdateManager>().AsSingle();
        // RateUsScreen receives this in Construct and uses it to open the store page.
        Container.Bind<IUrlOpener>().To<OpenUrlHelper>().AsSingle();
    }
}
