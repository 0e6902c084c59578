namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>
/// Runs the end-of-game steps in order until one of them breaks the flow or the game screen is closed.
/// </summary>
public sealed class EndGameController(
    IReadOnlyList<IEndGameStep> endGameSteps, IZorvaneNavigation navigation, IGameExitBehaviour exit)
{
    /// <summary>How long a step may take, in seconds, as measured by <see cref="CompletesInTime"/>.</summary>
    const float StepTimeout = 20;

    public async Task Execute(GameFinalResult result)
    {
        for (var i = 0; i < endGameSteps.Count && result.Game.screen.IsOpen(); i++)
        {
            var outcome = await Run(endGameSteps[i], result);
            if (outcome != FlowExecutionResult.Continue)
            {
                LogFlowInterruption(i);
                return;
            }
        }

        // If steps have failed, leave the game now. Otherwise the player would be stuck with a finished board.
        if (result.Game.screen.IsActive() && result.Game.GetState() is { AvailableToPlay: false })
        {
            exit.ReturnFromGame(ScreenNames.GameScreen);
        }
    }

    /// <summary>Runs one step. If it throws or times out, the error is logged and the flow continues.</summary>
    async Task<FlowExecutionResult> Run(IEndGameStep step, GameFinalResult result)
    {
        try
        {
            var execution = step.Execute(result);
            if (await CompletesInTime(execution, result.Game.screen)) return await execution;

            Log.Error($"{step.GetType().Name} timed out, continuing without it");
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }

        navigation.EnableInput(step.GetType().Name);   // the step may still hold an input lock with its own name
        return FlowExecutionResult.Continue;
    }

    /// <summary>
    /// Waits for the step and returns whether it completed before the timeout. The timer pauses while the window is
    /// minimised, and restarts after a screen or an ad has covered the board.
    /// </summary>
    static async Task<bool> CompletesInTime(Task execution, GameScreen board)
    {
        const float longestFrame = 0.1f;
        var waited = 0f;
        while (!execution.IsCompleted && waited < StepTimeout)
        {
            await Task.WhenAny(execution, Time.NextFrame());

            var hasAdvert = AdBlocker.Instance is { IsCovering: true }
                || VideoAdsNavigationScreen.Instance is { Stack.Count: > 0 };
            var isBoardCovered = board.IsOpen() && (!board.IsActive() || hasAdvert);
            waited = isBoardCovered ? 0 : waited + Math.Min(Time.UnscaledDelta, longestFrame);
        }
        return execution.IsCompleted;
    }

    void LogFlowInterruption(int stepIndex)
    {
        string[] skipped = [.. endGameSteps.Skip(stepIndex + 1).Select(static step => $"- {step.GetType().Name}\n")];
        if (skipped.Length == 0) return;

        var name = endGameSteps[stepIndex].GetType().Name;
        var list = string.Concat(skipped);
        ZorvaneLogger.Log($"End flow interrupted after {name}, {skipped.Length} step(s) were skipped:\n{list}");
    }
}
