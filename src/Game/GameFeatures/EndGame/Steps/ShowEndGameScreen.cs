namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Shows the result screen and carries out what the player chooses there.</summary>
public sealed class ShowEndGameScreen(
    IZorvaneNavigation navigation, EndGameActionsHandler.Factory actions, IReadOnlyList<IEndGameScreenConfigurator> configurators)
    : IEndGameStep
{
    public async Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        var screen = navigation.Push<EndGameScreen, GameFinalResult>(result, animated: true);
        // Guarded, because the player needs the buttons of the screen even if one of its parts fails.
        foreach (var configurator in configurators) Log.Guard(() => configurator.Configure(screen, result));
        using (actions.Create(screen, ScreenNames.GameEndScreen, result)) await screen.AwaitScreen();
        return FlowExecutionResult.Continue;
    }
}
