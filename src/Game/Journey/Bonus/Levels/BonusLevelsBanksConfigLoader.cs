namespace Zorvane.Scripts.Configs;

/// <summary>Loads a file of bonus levels. Levels without their own figure sets use the file's default sets.</summary>
public sealed class BonusLevelsBanksConfigLoader : ConfigLoadJob<BonusLevelsResponse>
{
    public BonusLevelsBanksConfigLoader(string fileKey) : base(fileKey) => Preload();

    protected override void OnDataLoaded(BonusLevelsResponse? data)
    {
        if (data is not null) Complete(data);
    }

    public static void Complete(BonusLevelsResponse bank)
    {
        foreach (var level in bank.Levels)
        {
            if (level.Config is NewGameLogicProvider rules)
            {
                LevelBanksConfigLoader.Complete(rules, bank.Config.FiguresSetsArray, bank.Config.DynamicLevelConfigs);
            }
        }
    }
}
