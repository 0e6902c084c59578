namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Lets the progress of a collection event come to rest.</summary>
public sealed class WaitForCollectAnimation(CollectionEventsProgressView progress, IZorvaneNavigation navigation) : IEndGameStep
{
    public async Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        using (navigation.LockInput(nameof(WaitForCollectAnimation)))
            if (progress.ActiveBusyTask is { } busy) await busy;
        return FlowExecutionResult.Continue;
    }
}
