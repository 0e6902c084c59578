namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>Won with enough points.</summary>
public sealed class TargetScoreWinProcessor(int scoreToWin) : AbstractWinProcessor
{
    public int ScoreToWin => scoreToWin;
    public override bool IsWinRequirementsMet(GameStateVexo state) => state.Score >= scoreToWin;
}
