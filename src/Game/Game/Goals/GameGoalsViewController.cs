namespace Zorvane.Scripts.Game;

/// <summary>Shows the goal of the mode above the board: best scores, tiles to collect, or a score to reach.</summary>
public sealed class GameGoalsViewController : Component
{
    public HighScoreCounter? highScoreCounter;
    public TilesCollectCounterPanel? tilesCollectCounter;
    public TargetScoreSlider? targetScoreSlider;

    public HighScoreCounter? HighScoreCounter => highScoreCounter;
    public TilesCollectCounterPanel? TilesCollectCounter => tilesCollectCounter;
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
        ((GameProgressView?)tilesCollectCounter ?? targetScoreSlider)?.PlayWinAnimation() ?? Task.CompletedTask;
}
