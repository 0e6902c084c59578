namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Saves the number of the highest bonus level that the player has won. This unlocks the next one.</summary>
public sealed class SetBonusLevelWon(ISavedValue<BonusLevelsSavedData> saved) : IEndGameStep
{
    public Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        if (result.Success && result.Game.GameInfo.LevelInfo is { } level) SaveWonLevel(level.Number);
        return Task.FromResult(FlowExecutionResult.Continue);
    }

    void SaveWonLevel(int number)
    {
        if (saved.Value!.HighestLevelWon < number) saved.ChangeValue(data => data.HighestLevelWon = number);
    }
}
