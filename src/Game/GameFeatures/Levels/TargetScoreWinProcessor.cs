namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>The game is won once the score reaches the target.</summary>
public sealed class TargetScoreWinProcessor(int scoreToWin) : AbstractWinProcessor
{
    public int ScoreToWin => scoreToWin;
    public override bool IsWinRequirementsMet(GameStateVexo state) => state.Score >= scoreToWin;
}
