namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Runs the steps that follow the end of a game in order, until one breaks the flow or the game screen is closed.</summary>
public sealed class EndGameController(IReadOnlyList<IEndGameStep> endGameSteps, IZorvaneNavigation navigation, IGameExitBehaviour exit)
{
    /// <summary>The timeout of a step in seconds. Screens above the board are exempt, because the player closes them.</summary>
    const float StepTimeout = 20;

    public async Task Execute(GameFinalResult result)
    {
        for (var i = 0; i < endGameSteps.Count && result.Game.screen.IsOpen(); i++)
            if (await Run(endGameSteps[i], result) != FlowExecutionResult.Continue)
            {
                LogFlowInterruption(i);
                return;
            }
        // If steps have failed, leave the game here, so that the player is not stuck with a finished board.
        if (result.Game.screen.IsActive() && result.Game.GetState() is { AvailableToPlay: false })
            exit.ReturnFromGame(ScreenNames.GameScreen);
    }

    /// <summary>Runs one step. If it throws or times out, logs an error and lets the flow continue.</summary>
    async Task<FlowExecutionResult> Run(IEndGameStep step, GameFinalResult result)
    {
        try
        {
            var execution = step.Execute(result);
            if (await CompletesInTime(execution, result.Game.screen)) return await execution;
            Log.Error($"{step.GetType().Name} timed out, continuing without it");
        }
        catch (Exception e) { Log.Exception(e); }
        navigation.EnableInput(step.GetType().Name);   // releases the input lock of the step, whose key is the step's name
        return FlowExecutionResult.Continue;
    }

    /// <summary>
    /// Returns whether the step completes before the timeout. Time does not count while the window is minimised, and starts again after
    /// a screen or an ad has covered the board.
    /// </summary>
    static async Task<bool> CompletesInTime(Task execution, GameScreen board)
    {
        const float longestFrame = 0.1f;
        for (var waited = 0f; !execution.IsCompleted && waited < StepTimeout;)
        {
            await Task.WhenAny(execution, Time.NextFrame());
            var hasAdvert = AdBlocker.Instance is { IsCovering: true } || VideoAdsNavigationScreen.Instance is { Stack.Count: > 0 };
            var isBoardCovered = board.IsOpen() && (!board.IsActive() || hasAdvert);
            waited = isBoardCovered ? 0 : waited + Math.Min(Time.UnscaledDelta, longestFrame);
        }
        return execution.IsCompleted;
    }

    void LogFlowInterruption(int breaking)
    {
        string[] skipped = [.. endGameSteps.Skip(breaking + 1).Select(static step => $"- {step.GetType().Name}\n")];
        if (skipped.Length == 0) return;
        var name = endGameSteps[breaking].GetType().Name;
        ZorvaneLogger.Log($"End flow interrupted after {name}, {skipped.Length} step(s) were skipped:\n{string.Concat(skipped)}");
    }
}
