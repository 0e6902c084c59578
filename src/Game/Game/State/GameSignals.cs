namespace Zorvane.Scripts.Installers.Signals;

/// <summary>A signal from within a game.</summary>
public interface IInGameSignal
{
    /// <summary>The level that is played.</summary>
    string LevelId { get; }
}

/// <summary>A placed figure was scored.</summary>
public readonly record struct MoveFinishedSignal(string LevelId, ScoreChanging ScoreChanging) : IInGameSignal;

/// <summary>A move collected tiles. The map is lent: a receiver copies what it keeps.</summary>
public readonly record struct TilesCollectedSignal(string LevelId, IReadOnlyDictionary<int, int> CollectedTileAmountById) : IInGameSignal;

/// <summary>The result of a game is known.</summary>
public readonly record struct GameEndedSignal(string LevelId, GameFinalResult GameFinalResult) : IInGameSignal;
