namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Runs the steps that follow the end of a game, one after the other, until one breaks the flow or the game is left.</summary>
public sealed class EndGameController(IReadOnlyList<IEndGameStep> endGameSteps)
{
    public async Task Execute(GameFinalResult result)
    {
        for (var i = 0; i < endGameSteps.Count && result.Game.screen.IsOpen(); i++)
            if (await Run(endGameSteps[i], result) != FlowExecutionResult.Continue)
            {
                LogFlowInterruption(i);
                return;
            }
    }

    /// <summary>A step that fails must not leave the player alone with a board that is over.</summary>
    static async Task<FlowExecutionResult> Run(IEndGameStep step, GameFinalResult result)
    {
        try { return await step.Execute(result); }
        catch (Exception e)
        {
            Log.Exception(e);
            return FlowExecutionResult.Continue;
        }
    }

    void LogFlowInterruption(int breaking)
    {
        string[] skipped = [.. endGameSteps.Skip(breaking + 1).Select(static step => $"- {step.GetType().Name}\n")];
        if (skipped.Length == 0) return;
        var name = endGameSteps[breaking].GetType().Name;
        ZorvaneLogger.Log($"End flow interrupted after {name}, {skipped.Length} step(s) were skipped:\n{string.Concat(skipped)}");
    }
}
