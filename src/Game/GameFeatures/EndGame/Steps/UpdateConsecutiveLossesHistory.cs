namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Updates the number of consecutive losses, which live-ops can react to.</summary>
public sealed class UpdateConsecutiveLossesHistory(ILossesHistoryUpdater losses) : IEndGameStep
{
    public Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        losses.GameEnded(result);
        return Task.FromResult(FlowExecutionResult.Continue);
    }
}
