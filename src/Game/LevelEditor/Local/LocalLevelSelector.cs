namespace Zorvane.Scripts.LevelEditor;

/// <summary>
/// Selects the first level of the first bank without asking the designer. If the bank is empty, creates a level.
/// </summary>
public sealed class LocalLevelSelector(IBankAPI bankApi, ILevelsAPI levelsApi) : ILevelSelector
{
    public async Task<LevelKey?> SelectLevel()
    {
        var allBanks = await bankApi.GetBanks(new());
        var bank = allBanks.Banks.FirstOrDefault();
        if (bank is null) return null;

        var content = await bankApi.GetSingleBank(new(bank.Id, bank.BankType));
        var level = content.Levels.FirstOrDefault();
        if (level is not null)
        {
            await levelsApi.GetLevel(new(level.id, bank.BankType));   // throws if the level's file is damaged
            return new(bank.BankType, level.id);
        }

        var created = await levelsApi.CreateLevel(new(bank.BankType, bank.Id, "SingleLevel", NewLevel.CreateConfig()));
        return new(bank.BankType, created.id);
    }
}
