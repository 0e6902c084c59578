namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Saves the highest bonus level won, which unlocks the next one.</summary>
public sealed class SetBonusLevelWon(ISavedValue<BonusLevelsSavedData> saved) : IEndGameStep
{
    public Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        if (result.Success && result.Game.GameInfo.LevelInfo is { Number: var number } && saved.Value!.HighestLevelWon < number)
            saved.ChangeValue(data => data.HighestLevelWon = number);
        return Task.FromResult(FlowExecutionResult.Continue);
    }
}
