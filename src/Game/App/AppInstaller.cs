/*
 * Sets up app-wide services in two parts. RegisterResources registers texts, configurations,
 * bundles and screen templates under names, and InstallBindings tells the container which
 * implementation to use for each service. The offline popup and the language screen have their own
 * helpers, which also make them available in the debug navigation.
 */
namespace Zorvane.Scripts.Installers;

/// <summary>Installs services that the whole app uses, such as navigation, sound, settings and asset bundles.</summary>
public sealed class AppInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        LoadTexts("App");
        Resources.Register("StoreConfig", static () => new StoreConfig());
        Resources.Register("GameOptionsConfig", static () => new GameOptionsConfig());
        Resources.Register("SmarterTasksIconConfig", static () => new SmarterTasksIconConfig());
        // Build is passed as a method and not called here. The name "gems" is the key of the
        // bundle, so it must match the one used to request it.
        Bundle.Register("gems", GemsBundle.Build);
        JourneyBundle.Register();
        RegisterOfflinePopup();
        RegisterLanguages();
    }

    public override void InstallBindings()
    {
        var shippedBundles = new LocalBundleProvider(Path.Combine(Folders.Shipped, "Bundles"));
        var downloadedBundles = new ZorvaneAssetBundleManager();
        // Code that goes through the SDK gets the same manager of downloaded bundles as the
        // container's provider uses, but without the shipped bundles.
        SDK.AssetBundles = downloadedBundles;
        // Combines both sources, so that classes that inject IAssetBundleProvider need not know
        // whether a bundle was shipped or downloaded.
        var allBundles = new MultipleBundleProvider(shippedBundles, downloadedBundles);
        Container.Bind<IAssetBundleProvider>().FromInstance(allBundles);

        Container.Bind<ZorvaneNotificationManager>().AsSingle();
        Container.Bind<IBannerShowHelper>().To<BannerShowHelper>().AsSingle();
        Container.BindInterfaces<ZorvaneNavigation>().FromScene().AsSingle();
        Container.Bind<INavigationHistory>().To<NavigationHistoryHelper>().AsSingle();
        Container.Bind<BlockingOfflinePlayHelper>().AsSingle();
        // Its constructor takes an IZorvaneNavigation, which the navigation binding above
        // supplies.
        Container.Bind<IGameModeSelector>().To<GameModeSelector>().AsSingle();
        Container.BindInterfacesAndSelf<ZorvaneSoundManager>().FromScene().AsSingle();
        Container.Bind<ISettingsManager>().To<SettingsManager>().AsSingle();
        Container.BindInterfaces<HapticFeedbackManager>().AsSingle();
        Container.BindInterfacesAndSelf<ApplicationActionsManager>().AtStart();
        Container.Bind<IVersionChecker>().To<VersionChecker>().AsSingle();
        Container.Bind<IUrlOpener>().To<OpenUrlHelper>().AsSingle();
    }

    static void RegisterOfflinePopup()
    {
        Templates.Register<BlockingOfflinePlayPopup>("BlockingOfflinePlayPopup", BlockingOfflinePlayPopup.Build);
        // Two samples that differ only in initCallCompleted, so that both states of the popup can
        // be opened for debugging.
        BindSample(initCallCompleted: true);
        BindSample(initCallCompleted: false);

        static void BindSample(bool initCallCompleted) =>
            DebugNavigationOpenScreen.BindScreen<BlockingOfflinePlayPopup, BlockingOfflinePlayPopupIntent>(
                () => new(ScreenNames.DebugScreen, GameLogic.GameMode.Classic, initCallCompleted),
                animated: true);
    }

    static void RegisterLanguages()
    {
        // Loaded in addition to the "App" texts, together with the language screen and its flags.
        LoadTexts("Settings");
        Resources.Register("FlagEnglish", static () => Look.Flags.English);
        Resources.Register("FlagGerman", static () => Look.Flags.German);
        Resources.Register("FlagFrench", static () => Look.Flags.French);
        Resources.Register("FlagSpanish", static () => Look.Flags.Spanish);
        Resources.Register("FlagRussian", static () => Look.Flags.Russian);
        Templates.Register<LanguageSelectScreen>("LanguageSelectScreen", LanguageSelectScreen.Build);
        DebugNavigationOpenScreen.BindScreen<LanguageSelectScreen>(animated: true);
    }
}
