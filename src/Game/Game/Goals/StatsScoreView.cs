using System.Globalization;

namespace Zorvane.Scripts.Game;

/// <summary>One line of a list of best scores.</summary>
public class StatsScoreView : Component
{
    public TextLabel scoreText = null!;
    /// <summary>The divider to the next line; hidden on the last line of the list.</summary>
    public SceneObject? separator;

    public ScoreInfo? ScoreInfo { get; set; }
    /// <summary>The score as displayed, even if the record has changed since.</summary>
    public long ShownScore { get; private set; }

    public void Init(ScoreInfo scoreInfo)
    {
        (ScoreInfo, ShownScore) = (scoreInfo, scoreInfo.Score);
        scoreText.Text = ShownScore.ToString(CultureInfo.InvariantCulture);
        separator?.SetActive(scoreInfo.Type != Game.ScoreInfo.ScoreType.ThisYear);
    }

    public ScoreInfo.ScoreType GetScoreType() => ScoreInfo?.Type ?? Game.ScoreInfo.ScoreType.None;
}
