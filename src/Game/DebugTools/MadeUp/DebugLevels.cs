namespace Zorvane.Scripts.DebugTools;

/// <summary>Makes levels up, so that testers need not wait for the server's.</summary>
static class DebugLevels
{
    public static Level<IGameLogicComponentsProvider> Make(int number)
    {
        var rules = (NewGameLogicProvider)AbstractGameLogicComponentsProvider.CreateDebugConfig(GameLogic.ScoreMode.None);
        rules.Seed = RandomExtensions.Random.Next(int.MinValue, int.MaxValue);
        rules.SetFigureSet(ZorvaneConfig.ClassicFigureSet);
        // Stored levels begin with an empty board: what is to be collected has to come with the figures.
        rules.SpecialTilesChance = Math.Max(rules.SpecialTilesChance, 1);
        return new() { Number = number, Config = rules };
    }
}
