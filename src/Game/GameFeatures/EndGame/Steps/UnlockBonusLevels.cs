namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Saves that a win has unlocked the bonus levels, so that they stay unlocked.</summary>
public sealed class UnlockBonusLevels(ISavedValue<BonusLevelsSavedData> saved, IBonusLevelsManager bonusLevels) : IEndGameStep
{
    public Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        if (result.Success && bonusLevels.AreBonusLevelsUnlocked()) saved.ChangeValue(static data => data.WasButtonEverUnlocked = true);
        return Task.FromResult(FlowExecutionResult.Continue);
    }
}
