/*
 * Chooses an animation screen by outcome and length, and holds up the flow until it closes.
 */
namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Plays the win or lose animation on the board, if remote config enables it.</summary>
public sealed class ShowEndAnimationFull(IRemoteConfig remoteConfig, IZorvaneNavigation navigation) : IEndGameStep
{
    public async Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        if (!remoteConfig.IsEndAnimationEnabled(result.Success)) return FlowExecutionResult.Continue;

        // The lock lasts until the method returns or throws, so it also covers the wait for the
        // animation.
        using var _ = navigation.LockInput(nameof(ShowEndAnimationFull));
        result.Game.scoringController.ClosePopupSoon();
        await PushAnimationScreen(result).AwaitScreen();
        return FlowExecutionResult.Continue;
    }

    /// <summary>
    /// The full animation has one screen for both outcomes, the short one has two. A loss with the
    /// short setting on, for instance, opens EndGameShortAnimationScreen.
    /// </summary>
    EndGameAnimationScreen PushAnimationScreen(GameFinalResult result)
    {
        if (!remoteConfig.IsEndAnimationShort(result.Success))
        {
            return navigation.Push<EndGameAnimationScreen, GameFinalResult>(result, animated: true);
        }

        return result.Success
            ? navigation.Push<EndGameWinShortAnimationScreen, GameFinalResult>(result, animated: true)
            : navigation.Push<EndGameShortAnimationScreen, GameFinalResult>(result, animated: true);
    }
}
