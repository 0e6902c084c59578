namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>
/// Marks the ad that follows this game as not shown yet. If the app quits first, an ad may appear before the next game
/// instead.
/// </summary>
public sealed class SetGameAbandoned(IAdManager ads) : IEndGameStep
{
    public Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        ads.SetGameAdAbandonedFlag(true);
        return Task.FromResult(FlowExecutionResult.Continue);
    }
}
