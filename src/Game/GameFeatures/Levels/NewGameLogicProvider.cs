using Newtonsoft.Json;
using Zorvane.Scripts.Game;

namespace Zorvane.Scripts.Managers.ProgressEvents.NewConfig;

/// <summary>The rules of a level as its file gives them.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class NewGameLogicProvider : AbstractGameLogicComponentsProvider
{
    public override IReadOnlySet<string> GetAvailableForTutorialMechanics() => new HashSet<string>();
    public override void GenerateDebugConfig(GameLogic.ScoreMode mode) => throw new NotImplementedException();
}
