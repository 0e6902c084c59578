/*
 * Checks the collection objective of the finished game and, if a step was completed during play,
 * holds up the flow until the player closes the event screen.
 */
namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Shows the plant growing if the player has completed a new step of the collection event.</summary>
public sealed class ShowCollectEventsPopup(
    IZorvaneNavigation navigation,
    LazyInject<ICollectionEventsManager> events,
    LazyInject<CollectEventsGameIntent> collectEvent) : IEndGameStep
{
    public async Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        // The pattern also fails if the intent or its objective is null, so games without an event
        // leave here.
        if (collectEvent.Value is not { Objective.IsAnyStepCompletedInGameplay: true } game)
        {
            return FlowExecutionResult.Continue;
        }

        result.Game.screen.HideAllButBoard();
        var popup = navigation.Push<CollectEventsEndGameScreen, CollectEventsEndGameScreenIntent>(
            new(game.CollectEvent, game.Objective, game.Assets, events.Value!.Model), animated: true);
        await popup.AwaitScreen();
        return FlowExecutionResult.Continue;
    }
}
