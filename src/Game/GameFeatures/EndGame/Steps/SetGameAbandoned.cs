namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Records that the ad after this game is still due. If the player leaves without it, it is shown before the next game.</summary>
public sealed class SetGameAbandoned(IAdManager ads) : IEndGameStep
{
    public Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        ads.SetGameAdAbandonedFlag(true);
        return Task.FromResult(FlowExecutionResult.Continue);
    }
}
