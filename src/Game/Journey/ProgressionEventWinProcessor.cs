namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>Reports a won level to the journey.</summary>
public sealed class ProgressionEventWinProcessor(LevelInfo info) : IGameEndCommand
{
    public void GameEndResult(GameFinalResult finalResult)
    {
        if (finalResult.Success) SingleInstance<ProgressionEventManager>.Instance!.ProgressionEventLevelCompleted(info);
    }
}
