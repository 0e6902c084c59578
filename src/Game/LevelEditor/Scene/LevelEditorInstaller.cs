/*
 * Fills the dependency container for the level editor scene. InstallBindings runs the groups in
 * order, from navigation and save data through the game's services and their stubs to the editor's
 * own parts and the data layer, which receives the token. The save data step also assigns static
 * fields of SavesManager, which some bindings read later. Bindings made with FromScene look for
 * components that must already exist in the scene, such as those LevelEditorScene builds before it
 * passes this installer to Scene.Load.
 */
namespace Zorvane.Scripts.LevelEditor;

/// <summary>
/// Installs the services of the editor and of test games. Some of the game's services, such as ads and analytics, are
/// replaced with stubs.
/// </summary>
public sealed class LevelEditorInstaller(GemsConfig gemsConfig, TileCreator tileCreator, string? token) : Installer
{
    public override void InstallBindings()
    {
        InstallNavigation();
        BindSeparateSaveData();
        InstallGame();
        // Runs after InstallGame so that Replace can drop an earlier binding of IGameOpening. In
        // the reverse order, a binding added later would stand beside the stub.
        InstallStubs();
        InstallEditor();
        Container.Install(new DataLayerInstaller(token));
    }

    void InstallNavigation()
    {
        // LevelEditorScene has already added this component to its "Screens" object. Binding its
        // interfaces lets game code that asks for IZorvaneNavigation reach the editor's stack of
        // screens.
        Container.BindInterfacesAndSelf<LevelEditorNavigation>().FromScene().AsSingle();
        Container.Install(new UiKitInstaller());
    }

    /// <summary>
    /// Gives the editor its own score records, so that test games do not change those of a player on the same computer.
    /// The minigame data is shared with the player. Test games themselves are not saved.
    /// </summary>
    void BindSeparateSaveData()
    {
        // These fields are static, so the assignments outlast the container and also reach code
        // that uses SavesManager without injection.
        SavesManager.UserInfo = new(new(), "user_editor");
        SavesManager.StatsInfo = new(new(), "stats_editor");
        SavesManager.GamesOfflineHistory = new SimpleStorageSavedValue<List<int>>("game_history_editor", []);
        SavesManager.AnalyticsQuitData = new([], "quit_data_editor");

        // The method reads the field when the container calls it, so the value comes from the
        // record assigned above and not from one captured during installation.
        Container.Bind<SavesManager.UserData>().FromMethod(static _ => SavesManager.UserInfo.Value);
        Container.Bind<UserStats>().FromMethod(static _ => SavesManager.StatsInfo.Value);
        Container.Bind<IGameStateSaveFactory>().To<GameStateSaveFactory>().AsSingle();
        // GameIntentFactory puts this single instance into each intent, so successive test games
        // share one state holder in memory.
        Container.Bind<ISavedValue<GameStateVexo>>().To<DummySavedValue<GameStateVexo>>().AsSingle();
        Container.Bind<ISavedValue<RewardsInventory>>().To<DummySavedValue<RewardsInventory>>().AsSingle();
        // The key lacks the "_editor" ending of the records above, which is what makes this data
        // shared with the player.
        Container.Bind<ISavedValue<MinigameData>>()
            .FromMethod(static _ => new SimpleStorageSavedValue<MinigameData>("minigame_data", new()))
            .AsSingle();
    }

    void InstallGame()
    {
        Container.Install(new GameInstaller());
        Container.DeclareSignal<LobbyScreenShownSignal>();
        Container.DeclareSignal<PlatformLiveOpsSetSignal>();
        Container.DeclareSignal<ProgressionEventNavigationSignals.NotificationClassicStateChangedSignal>();

        // Two implementations are bound to the same interface, so consumers have to request them
        // as a collection.
        Container.Bind<ICustomGameplayInstaller>().To<HudInstaller>();
        Container.Bind<ICustomGameplayInstaller>().To<PowerupInstaller>();

        Container.Bind<ICaptureRegionToSprite>().To<CaptureRegionToSprite>().AsSingle();
        Container.Bind<INavigationHistory>().To<NavigationHistoryHelper>().AsSingle();
        Container.Bind<IUrlOpener>().To<OpenUrlHelper>().AsSingle();
        Container.Bind<LayoutConfigProvider>().AsSingle();
        Container.Bind<GameModeSessionCounter>().AsSingle();
        Container.Bind<ClassicGameUtil>().AsSingle();
        Container.Bind<IShapeFillDataProvider>().To<ShapeFillStaticData>().AsSingle();
        // MinigamesInstaller fills a container of its own, and this binding exposes its
        // IMinigamesManager to the rest of the editor.
        Container.Bind<IMinigamesManager>().FromSubContainer<MinigamesInstaller>().AsSingle();
        Container.BindInterfacesAndSelf<ZorvaneSoundManager>().FromScene().AsSingle();
        Container.Bind<GeneralPopupSequenceManager>().AsSingle();

        Container.Bind<EconomyManager>().AsSingle();
        Container.BindInterfacesAndSelf<EconomyInitializeHelper>().AsSingle();
        Container.Bind<ZorvaneShopManager>().AsSingle();

        // Both objects were created before installation and passed to the constructor, so the
        // container hands out these instances instead of constructing new ones.
        Container.Bind<GemsConfig>().FromInstance(gemsConfig);
        Container.Bind<TileCreator>().FromInstance(tileCreator);
        Container.BindInterfaces<ZorvaneGameEnvironmentInitializer>().AsSingle();
    }

    void InstallStubs()
    {
        Container.Bind<IRemoteConfig>().To<LocalRemoteConfig>().AsSingle();
        Container.Bind<ISdkStats>().To<StubSdkStats>().AsSingle();
        Container.Bind<IHapticFeedbackManager>().To<StubHapticFeedbackManager>().AsSingle();
        Container.Bind<ISettingsManager>().To<StubSettingsManager>().AsSingle();
        Container.BindInterfaces<StubMinigameAnalytics>().AsSingle();
        Container.Bind<INotificationStateProvider>().To<StubNotificationStateProvider>().AsSingle();
        Container.Bind<IUpdateManager>().To<StubUpdateManager>().AsSingle();
        Container.Bind<IDebugGesturesDetector>().To<StubDebugGestureDetector>().AsSingle();
        // Lets the dependency resolve, but to null, so a class that receives a DebugScreenShower
        // has to cope with that. The same goes for CollectEventsGameIntent below.
        Container.Bind<DebugScreenShower>().FromMethod(static _ => null);
        Container.Replace<IGameOpening>().To<StubGameOpening>().AsSingle();

        Container.Bind<IAdManager>().To<StubAdManager>().AsSingle();
        Container.Bind<IBannerShowHelper>().To<StubBannerShowHelper>().AsSingle();
        Container.Bind<ILiveOps>().To<StubLiveOps>().AsSingle();
        Container.Bind<ILiveOpsCreativeManager>().To<MockedLiveOpsCreativeManager>().AsSingle();
        Container.Bind<IMissionsEntryPoint>().To<StubMissionsEntryPoint>().AsSingle();
        Container.Bind<ICollectionEventsViewConfigProvider>().To<StubCollectionEventsViewConfigProvider>().AsSingle();
        Container.Bind<CollectEventsGameIntent>().FromMethod(static _ => null);

        Container.Bind<IPowerupManager>().To<StubPowerUpManager>().AsSingle();
        Container.Bind<IWalletDisplayer>().To<StubWalletDisplayer>().AsSingle();
        Container.Bind<IShopScreenIAPService>().To<MockShopScreenIAPService>().AsSingle();
        Container.Bind<IEconomyConfig>().To<StubEconomyConfig>().AsSingle();
        Container.Bind<IZorvaneTransactionAnalyticsTracker>().To<StubZorvaneTransactionAnalyticsTracker>().AsSingle();
    }

    void InstallEditor()
    {
        // The provider only names an installer type. The bindings of that installer supply the
        // step that shows the result of a test game and then returns to the editor.
        Container.Bind<IEndGameFlowInstallerProvider>().To<LevelEditorEndGameFlowInstaller.Provider>().AsSingle();
        // Binding by interface is what lets the container find DisplayInitializer as an
        // IInitializable and HotkeysEmitter as an ITickable. Without the latter, Tick would not
        // run and no shortcut would be raised.
        Container.BindInterfaces<DisplayInitializer>().AsSingle();
        Container.BindInterfaces<HotkeysEmitter>().AsSingle();
        Container.Bind<IGameIntentFactory>().To<GameIntentFactory>().AsSingle();

        Container.BindInterfaces<LevelEditorView>().FromScene().AsSingle();
        Container.BindInterfaces<BoardConfigAdjuster>().FromScene().AsSingle();
        Container.BindInterfaces<GeneralConfigAdjuster>().FromScene().AsSingle();
        Container.Bind<LevelEditorTilesSelection>().FromScene().AsSingle();
        // Gathers the modifiers present in the scene, so another component that implements the
        // interface is picked up without a binding of its own.
        Container.Bind<ILevelEditorConfigModifier>().FromAllInScene();
    }
}
