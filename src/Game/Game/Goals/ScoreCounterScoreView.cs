namespace Zorvane.Scripts.Game;

/// <summary>One line in the strip of best scores. A duplicate of the last line lets the strip wrap around.</summary>
public sealed class ScoreCounterScoreView : StatsScoreView
{
    /// <summary>
    /// How the current score compares with the all-time record. First means that there is no previous record.
    /// </summary>
    public enum Standing { Below, First, Above }

    /// <summary>
    /// Shows a text instead of the record if the current game has beaten it, or if there is no previous record. Only
    /// set for the all-time record.
    /// </summary>
    public UIState<Standing>? standing;

    public bool isDuplicate { get; set; }

    public void SetAsDuplicate(ScoreCounterScoreView target)
    {
        Init(target.ScoreInfo!);
        isDuplicate = true;
    }
}
