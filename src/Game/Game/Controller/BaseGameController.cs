using Zorvane.Engine;

namespace Zorvane.Scripts.Game;

public abstract class BaseGameController : Component
{
    public GameLogic.ScoreMode CurrentScoreMode => throw new NotImplementedException();
    public GameLogic.GameMode CurrentGameMode => throw new NotImplementedException();
}
