namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Tells the adverts that the player may leave now.</summary>
public sealed class SetGameAbandoned(IAdManager ads) : IEndGameStep
{
    public Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        ads.SetGameAdAbandonedFlag(true);
        return Task.FromResult(FlowExecutionResult.Continue);
    }
}
