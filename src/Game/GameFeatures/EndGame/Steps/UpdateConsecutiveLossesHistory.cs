namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Updates the numbers of losses in daily challenges and in the journey.</summary>
public sealed class UpdateConsecutiveLossesHistory(ILossesHistoryUpdater losses) : IEndGameStep
{
    public Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        losses.GameEnded(result);
        return Task.FromResult(FlowExecutionResult.Continue);
    }
}
