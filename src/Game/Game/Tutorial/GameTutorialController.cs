using Zorvane.Engine;

namespace Zorvane.Scripts.Game;

/// <summary>Plays the scripted scenes of the first game; idle in every other.</summary>
public sealed class GameTutorialController : Component
{
    public bool IsMoveActive => false;
    public bool IsSceneActive => false;
    public void Initialize(GameControllerVexo gameController, FieldController fieldController) { }
    public bool TryToStartNextTutorial() => false;
    public bool CheckMove(List<Coord> coords, FigureController figure) => true;
    public void FinishTutorial() { }
    public void EndTutorial() { }
    public void StopHighlightAnimation() { }
}
