namespace Zorvane.Scripts.Game;

/// <summary>
/// The result of a game. The scores are read from the game itself, so they change if the game is continued.
/// </summary>
public sealed class GameFinalResult(GameControllerVexo game, GameEndReason reason)
{
    public GameControllerVexo Game => game;
    public GameEndReason GameEndReason => reason;
    public bool Success => reason == GameEndReason.Win;
    /// <summary>The id of a pending reward for the result screen to collect. Currently never set.</summary>
    public uint? PendingRewardId { get; set; }

    public GameLogic.ScoreMode Mode => game.CurrentScoreMode;
    public GameLogic.GameMode GameMode => game.CurrentGameMode;
    public int Score => game.Score;
    public ScoreInfo.ScoreType HighScoreType => game.LastBeatenScoreType;
    public bool HighScoreWasBeaten => HighScoreType != ScoreInfo.ScoreType.None;
}
