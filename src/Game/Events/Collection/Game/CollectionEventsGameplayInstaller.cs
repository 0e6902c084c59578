namespace Zorvane.Scripts.Managers.CollectionEvents.Gameplay;

/// <summary>Makes a game count towards the active collection event, if the event includes its game mode.</summary>
public sealed class CollectionEventsGameplayInstaller(LazyInject<CollectEventsGameIntentFactory> factory)
    : ICustomGameplayInstaller
{
    public void Install(Container container)
    {
        container.Bind<CollectEventsGameIntent>().FromMethod(request => CreateIntent(request.Container)).AsSingle();
        container.Bind<IGameLogicModifier>().To<CollectionEventsLogicModifier>().AsSingle();
        container.Bind<IGameControllerLateInitAction>()
            .To<MarkObjectiveAndEventAsSeenOnGameControllerLateInit>()
            .AsSingle();
    }

    CollectEventsGameIntent? CreateIntent(Container container)
    {
        // Tutorials do not count, because the collectible tiles would distract players who are still learning to
        // clear regions.
        if (container.Resolve<GameIntent>() is { Tutorial: true }) return null;

        // An error in the events must not prevent the game from opening.
        CollectEventsGameIntent? intent = null;
        Log.Guard(() => intent = factory.Value!.Create(container.Resolve<GameLogic.GameMode>()));
        return intent;
    }
}

/// <summary>Makes some tiles on the figures collectible, and counts these tiles when they are cleared.</summary>
public sealed class CollectionEventsLogicModifier(LazyInject<CollectEventsGameIntent> intent) : IGameLogicModifier
{
    public void Modify(GameLogic.GameMode gameMode, IGameLogicProcessorCollection processorCollection)
    {
        if (intent.Value?.Objective is not { } objective) return;

        processorCollection.FigureProcessors.Add(new CollectionTilesFiguresProcessor(objective));
        processorCollection.MergeTilesProcessors.Add(new CollectionTilesMergeProcessor(objective));
    }
}

/// <summary>Marks the active event and its objective as seen when a game that counts towards them is opened.</summary>
public sealed class MarkObjectiveAndEventAsSeenOnGameControllerLateInit(
    LazyInject<CollectEventsGameIntent> intent,
    LazyInject<ICollectionEventsManager> events) : IGameControllerLateInitAction
{
    public void OnLateInit()
    {
        if (intent.Value is not null) events.Value!.SeeAvailableEventAndObjective();
    }
}
