namespace Zorvane.Scripts.Game;

/// <summary>How a game ended; its numbers are read from the game itself and follow it when it goes on.</summary>
public sealed class GameFinalResult(GameControllerVexo game, GameEndReason reason)
{
    public GameControllerVexo Game => game;
    public GameEndReason GameEndReason => reason;
    public bool Success => reason == GameEndReason.Win;
    /// <summary>The reward that waits to be collected, set by the steps after the end.</summary>
    public uint? PendingRewardId { get; set; }

    public GameLogic.ScoreMode Mode => game.CurrentScoreMode;
    public GameLogic.GameMode GameMode => game.CurrentGameMode;
    public int Score => game.Score;
    public ScoreInfo.ScoreType HighScoreType => game.LastBeatenScoreType;
    public bool HighScoreWasBeaten => HighScoreType != ScoreInfo.ScoreType.None;
}
