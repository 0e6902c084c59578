namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Waits for the collection event's progress animation and for the tutorial that may follow it.</summary>
public sealed class WaitForCollectAnimation(CollectionEventsProgressView progress) : IEndGameStep
{
    public async Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        if (progress.ActiveBusyTask is { } busy)
        {
            progress.BlockInput();
            await busy;
        }
        return FlowExecutionResult.Continue;
    }
}
