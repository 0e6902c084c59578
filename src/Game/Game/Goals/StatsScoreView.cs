using System.Globalization;

namespace Zorvane.Scripts.Game;

/// <summary>One line in a list of best scores.</summary>
public class StatsScoreView : Component
{
    public TextLabel scoreText = null!;
    /// <summary>An optional divider. Hidden on the line for this year.</summary>
    public SceneObject? separator;

    public ScoreInfo? ScoreInfo { get; set; }
    /// <summary>The score currently on display. It does not update automatically when the high score changes.</summary>
    public long ShownScore { get; private set; }

    public void Init(ScoreInfo scoreInfo)
    {
        ScoreInfo = scoreInfo;
        ShownScore = scoreInfo.Score;
        scoreText.Text = ShownScore.ToString(CultureInfo.InvariantCulture);
        separator?.SetActive(scoreInfo.Type != Game.ScoreInfo.ScoreType.ThisYear);
    }

    public ScoreInfo.ScoreType GetScoreType() => ScoreInfo?.Type ?? Game.ScoreInfo.ScoreType.None;
}
