namespace Zorvane.Scripts.Screens;

/// <summary>Shows the outcome of a game as an animation on the board, then closes automatically.</summary>
public partial class EndGameAnimationScreen : BackwardScreen<GameFinalResult>
{
    /// <summary>How long to wait before closing, in seconds.</summary>
    public float CloseTimeout = 1.5f;
    /// <summary>The name of the template for won games, if the same screen type is used for both results.</summary>
    public string? wonVariant;
    /// <summary>Placeholders for the collected tiles. They stay visible in games without tiles to collect.</summary>
    public SceneObject[] tiles = [];
    public TargetScoreSlider? targetScoreSlider;
    public TilesCollectCounterPanel? tilesCollectPanel;
    /// <summary>Contains the target score; hidden in games without one.</summary>
    public SceneObject? goalContainer;
    /// <summary>The animator of the flower that the collected tiles form.</summary>
    public Animator? tilesAnimator;

    Action? onFinish;

    public override string ScreenName() => "Game_End_Animation";

    /// <param name="callback">Called when the screen closes.</param>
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
        TaskExtensions.RunTask(CloseAfterTimeout);
    }

    public override void OnClose()
    {
        base.OnClose();
        SDK.Analytics.LogEvent(ZorvaneAnalyticEvents.GameEndAnimationFinish);
        onFinish?.Invoke();
    }

    /// <summary>Does nothing, because the screen closes automatically.</summary>
    public override void OnBackButton() { }

    /// <summary>Closes the screen without an animation, even if another screen is on top of it.</summary>
    public override void Close() => TaskExtensions.RunTask(() => Navigation.Remove(this, animated: false));

    void ShowGoals()
    {
        var game = Intent!.Game;
        var goals = game.GameInitDataMap.gemCounterData ?? [];
        var kinds = goals.Keys.ToList().Shuffle(new());
        for (var i = 0; i < tiles.Length && kinds.Count > 0; i++)
        {
            var tile = game.TileCreator.CreateCollectibleTileView(kinds[i % kinds.Count], TileCreator.ViewType.Dark);
            tile.Object.SetParent(tiles[i].Parent);
            tile.SetSocketVisibility(false);
            tiles[i].Destroy();
        }

        var target = game.GameInitDataMap.TargetScoreData?.ScoreToWin ?? 0;
        goalContainer?.SetActive(target > 0);
        targetScoreSlider?.Initialize(Math.Clamp(game.Score, 0, target), target, showStartAnimation: false);
        tilesCollectPanel?.Initialize(game.TileCreator, goals, game.GemsCollected(), showStartAnimation: false);

        tilesAnimator?.Set("CollectibleTypeCount", kinds.Count);
        tilesAnimator?.Trigger("Show");
    }

    /// <summary>
    /// Closes the screen after the timeout, even if another screen covers it. The game's input stays blocked until
    /// then.
    /// </summary>
    async Task CloseAfterTimeout()
    {
        var start = Time.NowExact;
        while (!Time.HasPassed(start, CloseTimeout)) await Time.NextFrame();

        if (this.Alive()) Close();
    }
}

/// <summary>A simpler version for lost games, without the goals.</summary>
public sealed class EndGameShortAnimationScreen : EndGameAnimationScreen;

/// <summary>A shorter version for won games.</summary>
public sealed class EndGameWinShortAnimationScreen : EndGameAnimationScreen;
