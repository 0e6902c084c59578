namespace Zorvane.Scripts.Game;

/// <summary>The endless game: no goal, no continue, the figures of the remote configuration.</summary>
public sealed class ClassicGameLogicComponentsProvider : AbstractGameLogicComponentsProvider
{
    public ClassicGameLogicComponentsProvider() => SetFigureSet(ZorvaneConfig.ClassicFigureSet);

    public override IReadOnlySet<string> GetAvailableForTutorialMechanics() => new HashSet<string>();
    public override void GenerateDebugConfig(GameLogic.ScoreMode mode) => throw new NotImplementedException();
}
