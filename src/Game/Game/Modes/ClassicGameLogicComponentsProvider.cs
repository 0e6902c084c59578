namespace Zorvane.Scripts.Game;

/// <summary>The rules of the classic game. It has no goal and no play-ons, and its figures come from remote config.</summary>
public sealed class ClassicGameLogicComponentsProvider : AbstractGameLogicComponentsProvider
{
    public ClassicGameLogicComponentsProvider() => SetFigureSet(ZorvaneConfig.ClassicFigureSet);

    public override IReadOnlySet<string> GetAvailableForTutorialMechanics() => new HashSet<string>();
    public override void GenerateDebugConfig(GameLogic.ScoreMode mode) => throw new NotImplementedException();
}
