namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>The game screen shows no banner any more.</summary>
public sealed class HideBanner(GameScreen screen) : IEndGameStep
{
    public Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        screen.StopShowingBanner();
        return Task.FromResult(FlowExecutionResult.Continue);
    }
}
