namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Shows the result and does what the player chooses there.</summary>
public sealed class ShowEndGameScreen(IZorvaneNavigation navigation, EndGameActionsHandler.Factory actions) : IEndGameStep
{
    public async Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        var screen = navigation.Push<EndGameScreen, GameFinalResult>(result, animated: true);
        using (actions.Create(screen, ScreenNames.GameEndScreen, result)) await screen.AwaitScreen();
        return FlowExecutionResult.Continue;
    }
}
