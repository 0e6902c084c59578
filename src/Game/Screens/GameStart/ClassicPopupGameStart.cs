using System.Globalization;

namespace Zorvane.Scripts.Screens;

/// <summary>Shows the next high score that the player can beat in a classic game.</summary>
public sealed class ClassicPopupGameStart : PopupGameStart
{
    /// <summary>The heading and the icon's colour for the high score of a certain period.</summary>
    public readonly record struct ScoreTypeColor(ScoreInfo.ScoreType scoreType, Color color, SceneObject? headerText);

    public ScoreTypeColor[] scoreTypeColors = [];
    public Image scoreTypeImage = null!;
    public FlyItem flyItem = null!;
    public TextLabel scoreText = null!;

    GameStateVexo gameState = null!;

    [Inject]
    void Construct(GameStateVexo gameState) => this.gameState = gameState;

    public override void OnScreenLoaded()
    {
        var stats = SavesManager.StatsInfo.Value;
        var target = stats.GetNextTargetScoreInfo(gameState.Score).Type;
        scoreText.Text = stats.GetScoreValueByType(target).ToString(CultureInfo.InvariantCulture);

        var look = Array.Find(scoreTypeColors, candidate => candidate.scoreType == target);
        if (look.headerText is { } header)
        {
            scoreTypeImage.Color = look.color;
            header.SetActive(true);
        }
        base.OnScreenLoaded();
    }

    protected override void TriggerPostPopupAnimation()
    {
        if (Intent!.GameGoalsView.HighScoreCounter is { } goal) Send(flyItem, goal.FlyTarget, goal.PlayOpenAnimation);
    }
}
