namespace Zorvane.Scripts.Installers;

/// <summary>The composition root: the areas of the game, whose singles are made in this order.</summary>
/// <param name="more">Binds after the areas: what a scene adds or replaces.</param>
public sealed class RootInstaller(Action<Container>? more = null) : Installer
{
    /// <summary>The UI kit comes early, as a screen's template also serves for the types that it derives from.</summary>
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
        new EventsInstaller(),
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
        // Before any binding, so that every later reader gets the game's own.
        SDK.Analytics = new Zorvane.Analytics.Analytics(ZorvaneNavigation.Instance);

        var areas = Areas;
        foreach (var area in areas)
        {
            area.Container = Container;
            area.DeclareSignals();
        }
        foreach (var area in areas) Container.Install(area);
        more?.Invoke(Container);
        // Last, for it makes all the services that take settings from the start-up call.
        Container.Bind<InitCallEmitter>().AtStart();
    }
}
