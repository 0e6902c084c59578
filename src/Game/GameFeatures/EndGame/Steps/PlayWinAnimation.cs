namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Plays the win animation of the goal display if the game was won.</summary>
public sealed class PlayWinAnimation(GameControllerVexo game, IZorvaneNavigation navigation) : IEndGameStep
{
    public async Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        if (!result.Success) return FlowExecutionResult.Continue;

        using (navigation.LockInput(nameof(PlayWinAnimation)))
        {
            await game.gameGoalsViewController.PlayWinAnimation();
        }
        return FlowExecutionResult.Continue;
    }
}
