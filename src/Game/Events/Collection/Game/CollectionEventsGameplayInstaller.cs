namespace Zorvane.Scripts.Managers.CollectionEvents.Gameplay;

/// <summary>Lets a game count for the collection event that runs, if it is of a kind that does.</summary>
public sealed class CollectionEventsGameplayInstaller(LazyInject<CollectEventsGameIntentFactory> factory) : ICustomGameplayInstaller
{
    public void Install(Container container)
    {
        container.Bind<CollectEventsGameIntent>().FromMethod(request =>
        {
            CollectEventsGameIntent? intent = null;
            // New players are still learning to clear rows, so their lessons have nothing else on the board.
            if (request.Container.Resolve<GameIntent>() is { Tutorial: true }) return intent;
            // A game can be played without events.
            Log.Guard(() => intent = factory.Value!.Create(request.Container.Resolve<GameLogic.GameMode>()));
            return intent;
        }).AsSingle();
        container.Bind<IGameLogicModifier>().To<CollectionEventsLogicModifier>().AsSingle();
        container.Bind<IGameControllerLateInitAction>().To<MarkObjectiveAndEventAsSeenOnGameControllerLateInit>().AsSingle();
    }
}

/// <summary>Deals the event's tiles and counts them.</summary>
public sealed class CollectionEventsLogicModifier(LazyInject<CollectEventsGameIntent> intent) : IGameLogicModifier
{
    public void Modify(GameLogic.GameMode gameMode, IGameLogicProcessorCollection processorCollection)
    {
        if (intent.Value?.Objective is not { } objective) return;
        processorCollection.FigureProcessors.Add(new CollectionTilesFiguresProcessor(objective));
        processorCollection.MergeTilesProcessors.Add(new CollectionTilesMergeProcessor(objective));
    }
}

/// <summary>Marks the running event and its objective as seen when a game starts that counts for them.</summary>
public sealed class MarkObjectiveAndEventAsSeenOnGameControllerLateInit(
    LazyInject<CollectEventsGameIntent> intent, LazyInject<ICollectionEventsManager> events) : IGameControllerLateInitAction
{
    public void OnLateInit()
    {
        if (intent.Value is not null) events.Value!.SeeAvailableEventAndObjective();
    }
}
