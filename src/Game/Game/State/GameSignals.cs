namespace Zorvane.Scripts.Installers.Signals;

/// <summary>A signal fired within a game.</summary>
public interface IInGameSignal
{
    /// <summary>The id of the level being played.</summary>
    string LevelId { get; }
}

/// <summary>Fired when a placed figure has been scored.</summary>
public readonly record struct MoveFinishedSignal(string LevelId, ScoreChanging ScoreChanging) : IInGameSignal;

/// <summary>Fired when a move has collected tiles. The map is reused afterwards, so receivers must copy what they keep.</summary>
public readonly record struct TilesCollectedSignal(string LevelId, IReadOnlyDictionary<int, int> CollectedTileAmountById) : IInGameSignal;

/// <summary>Fired when the result of a game is known.</summary>
public readonly record struct GameEndedSignal(string LevelId, GameFinalResult GameFinalResult) : IInGameSignal;
