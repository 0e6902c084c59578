namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Lets the progress of a collection event come to rest.</summary>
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
