namespace Zorvane.Scripts.Game;

/// <summary>A line of the strip of best scores; its duplicate lets the strip turn without an end.</summary>
public sealed class ScoreCounterScoreView : StatsScoreView
{
    public bool isDuplicate { get; set; }

    public void SetAsDuplicate(ScoreCounterScoreView target)
    {
        Init(target.ScoreInfo!);
        isDuplicate = true;
    }
}
