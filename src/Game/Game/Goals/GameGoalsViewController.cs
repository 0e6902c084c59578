namespace Zorvane.Scripts.Game;

/// <summary>
/// Shows the goals of a game above the board, such as the best score, the tiles to collect or the target score.
/// </summary>
public sealed class GameGoalsViewController : Component
{
    public HighScoreCounter? highScoreCounter;
    public TilesCollectCounterPanel? tilesCollectCounter;
    public TargetScoreSlider? targetScoreSlider;

    public HighScoreCounter? HighScoreCounter => highScoreCounter;
    /// <summary>The counters for the tiles to collect, or null if there are none to collect.</summary>
    public TilesCollectCounterPanel? TilesCollectCounter =>
        tilesCollectCounter is { Object.ActiveSelf: true } ? tilesCollectCounter : null;
    public TargetScoreSlider? TargetScoreSlider => targetScoreSlider;

    public void Initialize(GameControllerVexo gameController, bool showStartAnimation)
    {
        highScoreCounter?.Initialize(showStartAnimation);

        var goals = gameController.GameInitDataMap;
        tilesCollectCounter?.Initialize(
            gameController.TileCreator, goals.gemCounterData ?? [], gameController.GemsCollected(), showStartAnimation);

        var targetScore = goals.TargetScoreData?.ScoreToWin ?? 0;
        targetScoreSlider?.Initialize(gameController.Score, targetScore, showStartAnimation);
    }

    public void ResetViews(GameControllerVexo gameController)
    {
        var tilesToCollect = gameController.GameInitDataMap.gemCounterData ?? [];
        tilesCollectCounter?.ResetViewValues(tilesToCollect, gameController.GemsCollected());
        targetScoreSlider?.SetValue(gameController.Score);
    }

    public Task PlayWinAnimation()
    {
        GameProgressView? goal = TilesCollectCounter;
        goal ??= targetScoreSlider;
        return goal?.PlayWinAnimation() ?? Task.CompletedTask;
    }
}
