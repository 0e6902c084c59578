namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Lets the goal of a won game celebrate.</summary>
public sealed class PlayWinAnimation(GameControllerVexo game, IZorvaneNavigation navigation) : IEndGameStep
{
    public async Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        if (result.Success)
            using (navigation.LockInput(nameof(PlayWinAnimation))) await game.gameGoalsViewController.PlayWinAnimation();
        return FlowExecutionResult.Continue;
    }
}
