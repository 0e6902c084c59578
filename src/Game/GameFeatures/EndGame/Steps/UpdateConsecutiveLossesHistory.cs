namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Updates the number of consecutive losses. It is a player attribute that live-ops content can depend on.</summary>
public sealed class UpdateConsecutiveLossesHistory(ILossesHistoryUpdater losses) : IEndGameStep
{
    public Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        losses.GameEnded(result);
        return Task.FromResult(FlowExecutionResult.Continue);
    }
}
