namespace Zorvane.Scripts.Installers.Signals;

/// <summary>A signal that is fired during a game.</summary>
public interface IInGameSignal
{
    /// <summary>The id of the level, or of the game mode if it has no levels.</summary>
    string LevelId { get; }
}

/// <summary>Fired after a placed figure or single tile has been scored, except in tutorials.</summary>
public readonly record struct MoveFinishedSignal(string LevelId, ScoreChanging ScoreChanging) : IInGameSignal;

/// <summary>
/// Fired after tiles have been cleared, whether by a placed figure, a power-up or a play-on. Listeners must copy the
/// map if they keep it, because it is reused.
/// </summary>
public readonly record struct TilesCollectedSignal(
    string LevelId, IReadOnlyDictionary<int, int> CollectedTileAmountById) : IInGameSignal;

/// <summary>Fired when a game has been won or lost.</summary>
public readonly record struct GameEndedSignal(string LevelId, GameFinalResult GameFinalResult) : IInGameSignal;
