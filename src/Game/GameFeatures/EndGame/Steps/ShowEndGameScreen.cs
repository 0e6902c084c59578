namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Shows the result and does what the player chooses there.</summary>
public sealed class ShowEndGameScreen(
    IZorvaneNavigation navigation, EndGameActionsHandler.Factory actions, IReadOnlyList<IEndGameScreenConfigurator> configurators)
    : IEndGameStep
{
    public async Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        var screen = navigation.Push<EndGameScreen, GameFinalResult>(result, animated: true);
        // A part that fails must not cost the player his choices.
        foreach (var configurator in configurators) Log.Guard(() => configurator.Configure(screen, result));
        using (actions.Create(screen, ScreenNames.GameEndScreen, result)) await screen.AwaitScreen();
        return FlowExecutionResult.Continue;
    }
}
