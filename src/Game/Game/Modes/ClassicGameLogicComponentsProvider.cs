namespace Zorvane.Scripts.Game;

/// <summary>The rules of the classic game, which cannot be won. Its figures come from remote config.</summary>
public sealed class ClassicGameLogicComponentsProvider : AbstractGameLogicComponentsProvider
{
    public ClassicGameLogicComponentsProvider() => SetFigureSet(ZorvaneConfig.ClassicFigureSet);

    public override IReadOnlySet<string> GetAvailableForTutorialMechanics() => new HashSet<string>();
    public override void GenerateDebugConfig(GameLogic.ScoreMode mode) => throw new NotImplementedException();
}
