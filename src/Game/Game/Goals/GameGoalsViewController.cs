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
    public TilesCollectCounterPanel? TilesCollectCounter => tilesCollectCounter is { Object.ActiveSelf: true } ? tilesCollectCounter : null;
    public TargetScoreSlider? TargetScoreSlider => targetScoreSlider;

    public void Initialize(GameControllerVexo gameController, bool showStartAnimation)
    {
        var goals = gameController.GameInitDataMap;
        highScoreCounter?.Initialize(showStartAnimation);
        tilesCollectCounter?.Initialize(
            gameController.TileCreator, goals.gemCounterData ?? [], gameController.GemsCollected(), showStartAnimation);
        targetScoreSlider?.Initialize(gameController.Score, goals.TargetScoreData?.ScoreToWin ?? 0, showStartAnimation);
    }

    public void ResetViews(GameControllerVexo gameController)
    {
        tilesCollectCounter?.ResetViewValues(gameController.GameInitDataMap.gemCounterData ?? [], gameController.GemsCollected());
        targetScoreSlider?.SetValue(gameController.Score);
    }

    public Task PlayWinAnimation() =>
        ((GameProgressView?)TilesCollectCounter ?? targetScoreSlider)?.PlayWinAnimation() ?? Task.CompletedTask;
}
