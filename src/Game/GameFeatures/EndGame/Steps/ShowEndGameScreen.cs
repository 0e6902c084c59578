namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Shows the result screen and carries out the player's choice.</summary>
public sealed class ShowEndGameScreen(
    IZorvaneNavigation navigation,
    EndGameActionsHandler.Factory actions,
    IReadOnlyList<IEndGameScreenConfigurator> configurators) : IEndGameStep
{
    public async Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        var screen = navigation.Push<EndGameScreen, GameFinalResult>(result, animated: true);
        // Guarded so that the buttons stay usable even if one part of the screen fails.
        foreach (var configurator in configurators) Log.Guard(() => configurator.Configure(screen, result));

        using (actions.Create(screen, ScreenNames.GameEndScreen, result)) await screen.AwaitScreen();
        return FlowExecutionResult.Continue;
    }
}
