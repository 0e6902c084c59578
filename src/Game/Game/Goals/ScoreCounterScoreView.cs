namespace Zorvane.Scripts.Game;

/// <summary>One line of the strip of best scores. A duplicate line allows the strip to scroll endlessly.</summary>
public sealed class ScoreCounterScoreView : StatsScoreView
{
    /// <summary>How the current game's score compares with the all-time record.</summary>
    public enum Standing { Below, First, Above }

    /// <summary>
    /// Shows words instead of the number once the current game holds the record, because the score is already visible next to it. Null for
    /// periods other than all time.
    /// </summary>
    public UIState<Standing>? standing;

    public bool isDuplicate { get; set; }

    public void SetAsDuplicate(ScoreCounterScoreView target)
    {
        Init(target.ScoreInfo!);
        isDuplicate = true;
    }
}
