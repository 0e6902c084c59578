namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>To win the game, the score must reach the target.</summary>
public sealed class TargetScoreWinProcessor(int scoreToWin) : AbstractWinProcessor
{
    public int ScoreToWin => scoreToWin;
    public override bool IsWinRequirementsMet(GameStateVexo state) => state.Score >= scoreToWin;
}
