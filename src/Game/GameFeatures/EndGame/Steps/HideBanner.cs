namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Stops showing banner ads on the game screen.</summary>
public sealed class HideBanner(GameScreen screen) : IEndGameStep
{
    public Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        screen.StopShowingBanner();
        return Task.FromResult(FlowExecutionResult.Continue);
    }
}
