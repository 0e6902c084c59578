namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Updates the numbers of consecutive losses in the daily challenge and in the journey.</summary>
public sealed class UpdateConsecutiveLossesHistory(ILossesHistoryUpdater losses) : IEndGameStep
{
    public Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        losses.GameEnded(result);
        return Task.FromResult(FlowExecutionResult.Continue);
    }
}
