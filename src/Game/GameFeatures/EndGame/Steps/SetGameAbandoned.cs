namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Notes that the player may leave the finished game now, for the advert that then comes before the next one.</summary>
public sealed class SetGameAbandoned(IAdManager ads) : IEndGameStep
{
    public Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        ads.SetGameAdAbandonedFlag(true);
        return Task.FromResult(FlowExecutionResult.Continue);
    }
}
