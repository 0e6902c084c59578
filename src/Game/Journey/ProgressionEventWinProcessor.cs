namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>Notifies the journey when the player wins one of its levels.</summary>
public sealed class ProgressionEventWinProcessor(LevelInfo info) : IGameEndCommand
{
    public void GameEndResult(GameFinalResult finalResult)
    {
        if (finalResult.Success) SingleInstance<ProgressionEventManager>.Instance!.ProgressionEventLevelCompleted(info);
    }
}
