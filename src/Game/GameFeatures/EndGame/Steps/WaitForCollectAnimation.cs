namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Waits until the progress animation of the collection event has finished.</summary>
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
