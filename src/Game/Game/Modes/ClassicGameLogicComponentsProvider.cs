namespace Zorvane.Scripts.Game;

/// <summary>The endless classic game: no goal, no continue, and the figures from remote config.</summary>
public sealed class ClassicGameLogicComponentsProvider : AbstractGameLogicComponentsProvider
{
    public ClassicGameLogicComponentsProvider() => SetFigureSet(ZorvaneConfig.ClassicFigureSet);

    public override IReadOnlySet<string> GetAvailableForTutorialMechanics() => new HashSet<string>();
    public override void GenerateDebugConfig(GameLogic.ScoreMode mode) => throw new NotImplementedException();
}
