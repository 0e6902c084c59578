namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Runs the steps that follow the end of a game, one after the other, until one breaks the flow or the game is left.</summary>
public sealed class EndGameController(IReadOnlyList<IEndGameStep> endGameSteps, IZorvaneNavigation navigation, IGameExitBehaviour exit)
{
    /// <summary>So many seconds a step may keep the player in front of the board. What it shows above the board is his to close.</summary>
    const float LongestOnBoard = 20;

    public async Task Execute(GameFinalResult result)
    {
        for (var i = 0; i < endGameSteps.Count && result.Game.screen.IsOpen(); i++)
            if (await Run(endGameSteps[i], result) != FlowExecutionResult.Continue)
            {
                LogFlowInterruption(i);
                return;
            }
        // Whatever has failed, nobody stays with a board that is over.
        if (result.Game.screen.IsActive() && result.Game.GetState() is { AvailableToPlay: false })
            exit.ReturnFromGame(ScreenNames.GameScreen);
    }

    /// <summary>Runs one step. If it fails or does not end in time, that is logged and the next step follows.</summary>
    async Task<FlowExecutionResult> Run(IEndGameStep step, GameFinalResult result)
    {
        try
        {
            var execution = step.Execute(result);
            if (await EndsInTime(execution, result.Game.screen)) return await execution;
            Log.Error($"{step.GetType().Name} does not end: the way on goes without it");
        }
        catch (Exception e) { Log.Exception(e); }
        navigation.EnableInput(step.GetType().Name);   // steps hold input under their names
        return FlowExecutionResult.Continue;
    }

    /// <summary>The time that passes while the window is minimised does not count, nor does that of an advert above everything.</summary>
    static async Task<bool> EndsInTime(Task execution, GameScreen board)
    {
        const float longestFrame = 0.1f;
        for (var waited = 0f; !execution.IsCompleted && waited < LongestOnBoard;)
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
