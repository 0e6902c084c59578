namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Counts the losses in a row, which live-ops may answer.</summary>
public sealed class UpdateConsecutiveLossesHistory(ILossesHistoryUpdater losses) : IEndGameStep
{
    public Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        losses.GameEnded(result);
        return Task.FromResult(FlowExecutionResult.Continue);
    }
}
