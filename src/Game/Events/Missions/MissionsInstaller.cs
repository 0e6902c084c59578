/*
 * Registers the mission screens and wires up the objects behind them. RegisterResources loads the
 * texts and makes the lobby tab and both end-of-game screens available, also for debug navigation.
 * InstallBindings declares the signals and binds the services as single instances:
 * MissionsEntryPoint receives the init call and refreshes MissionsManager, which gets its missions
 * through MissionsProvider and MissionsFactory.
 */
namespace Zorvane.Scripts.Installers;

/// <summary>Installs the daily missions.</summary>
public sealed class MissionsInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        LoadTexts("Missions");

        LobbyTabTemplates.Register<MissionsScreen>(LobbyScreen.Missions, MissionsScreen.Build);
        DebugNavigationOpenScreen.BindScreen<MissionsScreen, EmptyLobbyScreenIntent>(
            DebugMissions.TabIntent, animated: true);

        Templates.Register<MissionsEndGameScreen>("MissionsEndGameScreen", MissionsEndGameScreen.Build);
        Templates.Register<NewMissionsEndGameScreen>("NewMissionsEndGameScreen", NewMissionsEndGameScreen.Build);
        // Binds three debug variants of each end-of-game screen, for 0, 1 and 4. Each lambda
        // captures its own number, as foreach creates a new variable per iteration.
        foreach (var completed in (int[])[0, 1, 4])
        {
            DebugNavigationOpenScreen.BindScreen<MissionsEndGameScreen, MissionsEndGameScreenIntent>(
                () => DebugMissions.EndGameIntent(completed), animated: true);
            DebugNavigationOpenScreen.BindScreen<NewMissionsEndGameScreen, MissionsEndGameScreenIntent>(
                () => DebugMissions.EndGameIntent(completed), animated: true);
        }
    }

    public override void InstallBindings()
    {
        Container.DeclareSignal<MissionCompletedSignal>();
        Container.DeclareSignal<MissionCollectedSignal>();
        Container.DeclareSignal<MissionsLevelAnimationUpdateSignal>();

        // Binding the interfaces too lets the same instance serve as IMissionsEntryPoint and as
        // the handler of init calls.
        Container.BindInterfacesAndSelf<MissionsEntryPoint>().AsSingle();
        Container.BindInterfacesAndSelf<MissionsConfigLoaderProvider>().AsSingle();
        // The provider chooses the loader, so MissionsManager and MissionsEntryPoint depend only
        // on the interface.
        Container.Bind<IMissionsConfigLoader>()
            .FromGetter<MissionsConfigLoaderProvider>(static provider => provider.GetConfigLoader())
            .AsSingle();
        Container.BindInterfacesAndSelf<MissionsManager>().AsSingle();
        Container.Bind<MissionsProvider>().AsSingle();
        Container.Bind<MissionsFactory>().AsSingle();
        Container.Bind<MissionsSaveManager>().AsSingle();
        Container.Bind<MissionsAnalytics>().AsSingle();
        Container.Bind<MissionsScreenController.Factory>().AsSingle();

        InstallLogics();
    }

    /// <summary>Binds the logic for each mission type.</summary>
    void InstallLogics()
    {
        // All logics share the base type, so that MissionsFactory receives them together as a
        // collection. A new mission type needs a binding here, or creating a mission of that type
        // throws.
        Container.Bind<BaseMissionLogic>().To<CollectXMissionsMissionLogic>().AsSingle();
        Container.Bind<BaseMissionLogic>().To<PlayXGamesMissionLogic>().AsSingle();
        Container.Bind<BaseMissionLogic>().To<LoginDailyMissionLogic>().AsSingle();
        Container.Bind<BaseMissionLogic>().To<PerformXCombosMissionLogic>().AsSingle();
        Container.Bind<BaseMissionLogic>().To<PerformXStreaksMissionLogic>().AsSingle();
        Container.Bind<BaseMissionLogic>().To<ClearXRowsMissionLogic>().AsSingle();
        Container.Bind<BaseMissionLogic>().To<ClearXColumnsMissionLogic>().AsSingle();
        Container.Bind<BaseMissionLogic>().To<ClearXRegionsMissionLogic>().AsSingle();
        Container.Bind<BaseMissionLogic>().To<PlaceXShapesMissionLogic>().AsSingle();
        Container.Bind<BaseMissionLogic>().To<CompleteTodayDcMissionLogic>().AsSingle();
        Container.Bind<BaseMissionLogic>().To<GrowPlantXTimesMissionLogic>().AsSingle();
        Container.Bind<BaseMissionLogic>().To<PlayXJourneyLevelsMissionLogic>().AsSingle();
        Container.Bind<BaseMissionLogic>().To<CollectXGemsMissionLogic>().AsSingle();
        Container.Bind<BaseMissionLogic>().To<AchieveXClassicScoreMissionLogic>().AsSingle();
    }
}
