namespace Zorvane.Scripts.Game;

/// <summary>One line in the strip of best scores. A duplicate of the last line lets the strip wrap around.</summary>
public sealed class ScoreCounterScoreView : StatsScoreView
{
    /// <summary>How the current score compares with the all-time record. First means that there is no previous record.</summary>
    public enum Standing { Below, First, Above }

    /// <summary>
    /// Replaces the number with a text once the current game holds the record. The number would only repeat the current score, which is
    /// shown next to it. Only set for the all-time record.
    /// </summary>
    public UIState<Standing>? standing;

    public bool isDuplicate { get; set; }

    public void SetAsDuplicate(ScoreCounterScoreView target)
    {
        Init(target.ScoreInfo!);
        isDuplicate = true;
    }
}
