namespace Zorvane.Scripts.Installers;

/// <summary>The composition root. Installs the areas of the game in the listed order.</summary>
/// <param name="configure">Called after all areas have been installed, to add or replace bindings.</param>
public sealed class RootInstaller(Action<Container>? configure = null) : Installer
{
    /// <summary>
    /// The areas of the game, in installation order. The UI kit must come before all areas with popups: a screen type
    /// uses the first template of its own or a derived type, so <see cref="SimplePopup"/> must be registered before its
    /// subclasses.
    /// </summary>
    public static IReadOnlyList<AreaInstaller> Areas =>
    [
        new FoundationInstaller(),
        new UiKitInstaller(),
        new GameInstaller(),
        new StoredGameInstaller(),
        new GameFeaturesInstaller(),
        new AppInstaller(),
        new PopupsInstaller(),
        new CollectionEventsInstaller(),
        new DailyChallengeInstaller(),
        new MissionsInstaller(),
        new AdsInstaller(),
        new EconomyInstaller(),
        new ShopInstaller(),
        new BackendInstaller(),
        new ServicesInstaller(),
        new JourneyInstaller(),
        new JourneyMapInstaller(),
        new JourneyScreensInstaller(),
        new BonusLevelsInstaller(),
        new ScreensInstaller(),
        new DebugToolsInstaller(),
    ];

    public override void InstallBindings()
    {
        // Set this before any binding, so that all services use the game's own analytics.
        SDK.Analytics = new Zorvane.Analytics.Analytics(ZorvaneNavigation.Instance);

        foreach (var area in Areas) Container.Install(area);
        configure?.Invoke(Container);

        // Bound last, because it creates all services that implement IGameServerInitCallHandler.
        Container.Bind<InitCallEmitter>().AtStart();
    }
}
