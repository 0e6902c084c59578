using Zorvane.Scripts.Game;

namespace Zorvane.Scripts.Helpers;

/// <summary>The last games that were played to their end.</summary>
public class CompletedGamesHistory(GameLogic.GameMode[] allowedGameModes)
{
    public IReadOnlyList<GameLogic.GameMode> AllowedGameModes => allowedGameModes;
    public virtual void Initialize() { }
}
