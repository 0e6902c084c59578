namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Bonus levels that a win has opened stay open.</summary>
public sealed class UnlockBonusLevels(ISavedValue<BonusLevelsSavedData> saved, IBonusLevelsManager bonusLevels) : IEndGameStep
{
    public Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        if (result.Success && bonusLevels.AreBonusLevelsUnlocked()) saved.ChangeValue(static data => data.WasButtonEverUnlocked = true);
        return Task.FromResult(FlowExecutionResult.Continue);
    }
}
