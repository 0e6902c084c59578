/*
 * Sets up the feature in two parts: RegisterResources loads texts and registers screen and plant
 * templates, and InstallBindings tells the container how to build the services. The services are
 * single instances, so the manager, analytics and navigation all work on the same model.
 */
using Zorvane.Scripts.Managers.CollectionEvents.Gameplay;

namespace Zorvane.Scripts.Installers;

/// <summary>Installs the collection events, in which players collect tiles to make plants grow.</summary>
public sealed class CollectionEventsInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        LoadTexts("Plants");
        // The names registered here are those that CollectionEventsAssets.Create puts into its
        // plant sets, so a plant's template can be found only after this call.
        CollectionEventsAssets.RegisterTemplates();

        Templates.Register<PlantRoomScreen>("PlantRoomScreen", PlantRoomScreen.Build);
        DebugNavigationOpenScreen.BindScreen<PlantRoomScreen, PlantRoomScreenIntent>(
            DebugCollectionEvents.RoomIntent, animated: true);

        Templates.Register<CollectEventsEndGameScreen>("CollectEventsEndGameScreen", CollectEventsEndGameScreen.Build);
        for (var step = 1; step <= 5; step++)
        {
            // A for loop has one variable for all its rounds. Without this copy, the five lambdas
            // would all read 6, its value after the loop.
            var grownSteps = step;
            DebugNavigationOpenScreen.BindScreen<CollectEventsEndGameScreen, CollectEventsEndGameScreenIntent>(
                () => DebugCollectionEvents.GrowthIntent(grownSteps), animated: true);
        }
    }

    public override void InstallBindings()
    {
        Container.DeclareSignal<ProgressionEventNavigationSignals.NotificationClassicStateChangedSignal>();

        Container.Bind<EventLiveOpsConfigLoader>().AsSingle();
        Container.Bind<CollectionEventsLiveOpsConfigProvider>().AsSingle();
        Container.Bind<PeriodTimeConstraintEvaluator>().AsSingle();
        Container.Bind<ISavedValue<CollectEventsModel>>().FromMethod(static _ => CreateSave()).AsSingle();
        // Bound both ways because the analytics ask for the interface and the view config provider
        // for the class; both must get the same instance.
        Container.BindInterfacesAndSelf<CollectionEventsManager>().AsSingle();
        Container.Bind<CollectionEventsAnalytics>().AsSingle();
        Container.Bind<CollectionEventsAssets>().FromMethod(static _ => CollectionEventsAssets.Create()).AsSingle();
        Container.BindInterfaces<CollectionEventsViewConfigProvider>().AsSingle();
        Container.Bind<ICollectionEventsNavigationEvaluator>().To<CollectionEventsNavigationEvaluator>().AsSingle();
        Container.Bind<CollectEventsGameIntentFactory>().AsSingle();
        Container.Bind<ICustomGameplayInstaller>().To<CollectionEventsGameplayInstaller>().AsSingle();
    }

    /// <summary>
    /// Wraps the storage so that the manager's Save calls can be gathered. The key identifies the
    /// stored progress, so changing it would cut players off from theirs.
    /// </summary>
    static TickableSaveHelper<CollectEventsModel> CreateSave()
    {
        var storage = new SimpleStorageSavedValue<CollectEventsModel>("collection_events_save", new());
        return new(storage);
    }
}
