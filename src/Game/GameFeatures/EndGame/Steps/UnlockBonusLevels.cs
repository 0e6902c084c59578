namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Records that the bonus levels have been unlocked, so that later journeys do not lock them again.</summary>
public sealed class UnlockBonusLevels(ISavedValue<BonusLevelsSavedData> saved, IBonusLevelsManager bonusLevels)
    : IEndGameStep
{
    public Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        if (result.Success && bonusLevels.AreBonusLevelsUnlocked())
        {
            saved.ChangeValue(static data => data.WasButtonEverUnlocked = true);
        }
        return Task.FromResult(FlowExecutionResult.Continue);
    }
}
