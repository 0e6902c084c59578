namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Shows on the board that the game is won or lost.</summary>
public sealed class ShowEndAnimationFull(IRemoteConfig remoteConfig, IZorvaneNavigation navigation) : IEndGameStep
{
    const int ShortestLookMilliseconds = 200;
    const double LongestLook = 1.5;

    public async Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        if (!remoteConfig.IsEndAnimationEnabled(result.Success)) return FlowExecutionResult.Continue;
        using var _ = navigation.LockInput(nameof(ShowEndAnimationFull));
        await LastMove(result);
        if (result.Game.screen.IsOpen()) await GetEndAnimationScreen(result).AwaitScreen();
        return FlowExecutionResult.Continue;
    }

    /// <summary>First the player sees what the last move has brought.</summary>
    static async Task LastMove(GameFinalResult result)
    {
        result.Game.scoringController.MakeRoom();
        await Time.Delay(ShortestLookMilliseconds);
        var start = Time.NowExact;
        while (!Time.Passed(start, LongestLook) && Scene.Find<ScoreChangingView>() is not null) await Time.NextFrame();
    }

    EndGameAnimationScreen GetEndAnimationScreen(GameFinalResult result) =>
        !remoteConfig.IsEndAnimationShort(result.Success) ? navigation.Push<EndGameAnimationScreen, GameFinalResult>(result, animated: true)
        : result.Success ? navigation.Push<EndGameWinShortAnimationScreen, GameFinalResult>(result, animated: true)
        : navigation.Push<EndGameShortAnimationScreen, GameFinalResult>(result, animated: true);
}
