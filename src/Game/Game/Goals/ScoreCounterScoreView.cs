namespace Zorvane.Scripts.Game;

/// <summary>A line of the strip of best scores; its duplicate lets the strip turn without an end.</summary>
public sealed class ScoreCounterScoreView : StatsScoreView
{
    /// <summary>How the game that is played stands to the record of all time.</summary>
    public enum Standing { Below, First, Above }

    /// <summary>A record that the game holds itself is told in words: the score stands beside it. Absent from shorter periods.</summary>
    public UIState<Standing>? standing;

    public bool isDuplicate { get; set; }

    public void SetAsDuplicate(ScoreCounterScoreView target)
    {
        Init(target.ScoreInfo!);
        isDuplicate = true;
    }
}
