namespace Zorvane.Scripts.Screens;

/// <summary>Lies over the board while that shows how the game has ended, and goes by itself.</summary>
public partial class EndGameAnimationScreen : BackwardScreen<GameFinalResult>
{
    /// <summary>How long the screen stays, in seconds.</summary>
    public float CloseTimeout = 1.5f;
    /// <summary>The template for a won game, where one screen serves for both ends.</summary>
    public string? wonVariant;
    /// <summary>Stand where what was collected is to be shown, and stay in games without such a goal.</summary>
    public SceneObject[] tiles = [];
    public TargetScoreSlider? targetScoreSlider;
    public TilesCollectCounterPanel? tilesCollectPanel;
    /// <summary>Holds the way to the target, where the game has one.</summary>
    public SceneObject? tellsGoal;
    /// <summary>Knows how many kinds of tiles were to be collected.</summary>
    public Animator? tilesAnimator;

    Action? onFinish;

    public override string ScreenName() => "Game_End_Animation";

    /// <param name="callback">Runs when the screen closes.</param>
    public EndGameAnimationScreen SetOnFinish(Action? callback)
    {
        onFinish = callback;
        return this;
    }

    public override SceneObject? ScreenTemplateOverride(GameFinalResult? result) =>
        result is { Success: true } && wonVariant is not null ? Templates.Find(wonVariant) : null;

    public override void OnScreenLoading()
    {
        SDK.Analytics.LogEvent(ZorvaneAnalyticEvents.GameEndAnimation);
        SDK.Analytics.LogEvent(ZorvaneAnalyticEvents.GameEndAnimationStart);
        Log.Guard(ShowGoals);
        TaskExtensions.RunTask(CloseInTime);
    }

    public override void OnClose()
    {
        base.OnClose();
        SDK.Analytics.LogEvent(ZorvaneAnalyticEvents.GameEndAnimationFinish);
        onFinish?.Invoke();
    }

    /// <summary>There is no way back into a game that has ended.</summary>
    public override void OnBackButton() { }

    /// <summary>Its time may end below another screen.</summary>
    public override void Close() => TaskExtensions.RunTask(() => Navigation.Remove(this, animated: false));

    void ShowGoals()
    {
        var game = Intent!.Game;
        var kinds = (game.GameInitDataMap.gemCounterData ?? []).Keys.ToList().Shuffle(new());
        for (var i = 0; i < tiles.Length && kinds.Count > 0; i++)
        {
            var tile = game.TileCreator.CreateCollectibleTileView(kinds[i % kinds.Count], TileCreator.ViewType.Dark);
            tile.Object.SetParent(tiles[i].Parent);
            tile.SetSocketVisibility(false);
            tiles[i].Destroy();
        }
        var target = game.GameInitDataMap.TargetScoreData?.ScoreToWin ?? 0;
        tellsGoal?.SetActive(target > 0);
        targetScoreSlider?.Initialize(Math.Clamp(game.Score, 0, target), target, showStartAnimation: false);
        tilesCollectPanel?.Initialize(
            game.TileCreator, game.GameInitDataMap.gemCounterData ?? [], game.GemsCollected(), showStartAnimation: false);
        tilesAnimator?.Set("CollectibleTypeCount", kinds.Count);
        tilesAnimator?.Trigger("Show");
    }

    /// <summary>Also while a page covers the screen: the input rests until it has gone.</summary>
    async Task CloseInTime()
    {
        for (var start = Time.NowExact; !Time.Passed(start, CloseTimeout);) await Time.NextFrame();
        if (this.Alive()) Close();
    }
}

/// <summary>After a lost game, for players who want to go on soon.</summary>
public sealed class EndGameShortAnimationScreen : EndGameAnimationScreen;

/// <summary>The same after a won one.</summary>
public sealed class EndGameWinShortAnimationScreen : EndGameAnimationScreen;
