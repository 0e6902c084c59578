namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>
/// Shows the plant growing, if the player has finished a step for it. Whoever has collected for the first time learns before what for: the
/// game itself is not to be interrupted.
/// </summary>
public sealed class ShowCollectEventsPopup(
    IZorvaneNavigation navigation, LazyInject<ICollectionEventsManager> events, LazyInject<CollectEventsGameIntent> collectEvent,
    LazyInject<ITutorialManager> tutorials)
    : IEndGameStep
{
    public async Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        if (collectEvent.Value is not { Objective.CollectedInGameplay: > 0 } game) return FlowExecutionResult.Continue;
        result.Game.screen.LeaveOnlyBoard();
        if (tutorials.Value!.IsCollectionEventsFtueTutorialAvailable()) await Explain(game.Objective);
        if (game.Objective.IsAnyStepCompletedInGameplay) await ShowGrowth(game);
        return FlowExecutionResult.Continue;
    }

    Task Explain(Objective objective)
    {
        tutorials.Value!.SeeCollectionEventsFtueTutorial();
        return navigation.Push<CollectEventsTutorialScreen, CollectEventsTutorialScreenIntent>(
            new(ScreenNames.GameScreen, objective), animated: true).AwaitScreen();
    }

    Task ShowGrowth(CollectEventsGameIntent game) => navigation.Push<CollectEventsEndGameScreen, CollectEventsEndGameScreenIntent>(
        new(game.CollectEvent, game.Objective, game.Assets, events.Value!.Model), animated: true).AwaitScreen();
}
