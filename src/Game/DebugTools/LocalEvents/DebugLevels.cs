namespace Zorvane.Scripts.DebugTools;

/// <summary>Generates levels, so that testers do not depend on the server's.</summary>
static class DebugLevels
{
    public static Level<IGameLogicComponentsProvider> Create(int number)
    {
        var config = AbstractGameLogicComponentsProvider.CreateDebugConfig(GameLogic.ScoreMode.None);
        var rules = (NewGameLogicProvider)config;
        rules.Seed = RandomExtensions.Random.Next(int.MinValue, int.MaxValue);
        rules.SetFigureSet(ZorvaneConfig.ClassicFigureSet);

        // The tiles scattered on the board are not saved with the level, so the tiles to collect must come with the
        // figures.
        rules.SpecialTilesChance = Math.Max(rules.SpecialTilesChance, 1);
        return new() { Number = number, Config = rules };
    }
}
