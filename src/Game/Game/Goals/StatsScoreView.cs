using System.Globalization;

namespace Zorvane.Scripts.Game;

/// <summary>One line of a list of best scores.</summary>
public class StatsScoreView : Component
{
    public TextLabel scoreText = null!;
    /// <summary>Divides the line from the next one; the last period has none.</summary>
    public SceneObject? separator;

    public ScoreInfo? ScoreInfo { get; set; }
    /// <summary>What the player reads, whatever has become of the record since.</summary>
    public long ShownScore { get; private set; }

    public void Init(ScoreInfo scoreInfo)
    {
        (ScoreInfo, ShownScore) = (scoreInfo, scoreInfo.Score);
        scoreText.Text = ShownScore.ToString(CultureInfo.InvariantCulture);
        separator?.SetActive(scoreInfo.Type != Game.ScoreInfo.ScoreType.ThisYear);
    }

    public ScoreInfo.ScoreType GetScoreType() => ScoreInfo?.Type ?? Game.ScoreInfo.ScoreType.None;
}
