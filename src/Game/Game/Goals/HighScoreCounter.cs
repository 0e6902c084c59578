using System.Globalization;
using Zorvane.Engine;
using Zorvane.Scripts.Game;

/// <summary>Shows the best score that the game is chasing: a strip of all periods that scrolls on when one is passed.</summary>
public sealed partial class HighScoreCounter : Component
{
    /// <summary>Seconds for each line moved.</summary>
    public float spinSpeed = 0.25f;
    /// <summary>One for each period, from today to all time.</summary>
    public List<TextLabel> scoreLabelsSorted = [];
    /// <summary>Holds the lines one below the other.</summary>
    public Rectangle content = null!;
    public float lineHeight = 48;

    ISavedValue<GameStateVexo> gameState = null!;
    ScoreInfo.ScoreType currentScore;
    bool initialized;

    [Inject]
    void Construct(ISavedValue<GameStateVexo> gameState) => this.gameState = gameState;

    public void Initialize(bool showStartAnimation)
    {
        initialized = true;
        gameState.OnChangeObserved += Follow;
        Follow(animate: false);
    }

    protected override void OnDestroyed() => gameState.OnChangeObserved -= Follow;

    void Follow() => Follow(animate: true);

    void Follow(bool animate)
    {
        if (!initialized) return;
        var stats = SavesManager.StatsInfo.Value;
        var records = stats.GetScoresSorted();
        for (var i = 0; i < Math.Min(records.Count, scoreLabelsSorted.Count); i++)
            scoreLabelsSorted[i].Text = records[i].Score.ToString("N0", CultureInfo.InvariantCulture).Replace(',', ' ');
        var target = stats.GetNextTargetScoreInfo(gameState.Value?.Score ?? 0).Type;
        if (target == currentScore) return;
        var steps = Math.Abs(target - currentScore);
        currentScore = target;
        var y = ((int)target - 1) * lineHeight;
        Tweens.Kill(content);
        if (animate) Tweens.MoveAnchoredY(content, y, spinSpeed * steps);
        else content.AnchoredPosition = content.AnchoredPosition with { Y = y };
    }
}
