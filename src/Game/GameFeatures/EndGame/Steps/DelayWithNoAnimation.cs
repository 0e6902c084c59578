namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Shows the finished board for a moment if the end animation is disabled.</summary>
public sealed class DelayWithNoAnimation(IZorvaneNavigation navigation, IRemoteConfig remoteConfig) : IEndGameStep
{
    const float DelayInSeconds = 0.5f;

    public async Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        if (remoteConfig.IsEndAnimationEnabled(result.Success)) return FlowExecutionResult.Continue;

        using (navigation.LockInput(nameof(DelayWithNoAnimation)))
        {
            await Time.DelaySeconds(DelayInSeconds * Time.Scale);
        }
        return FlowExecutionResult.Continue;
    }
}
