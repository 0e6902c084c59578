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
        return new() { Number = number, Config = rules };
    }
}
