namespace Zorvane.Scripts.Game;

/// <summary>The base class for tile views, typed by the tile's data and animator.</summary>
public abstract class Tile<TData, TAnimator> : BaseTile
    where TData : BaseTileData
    where TAnimator : BaseTileAnimator<TData>
{
    public TAnimator tileAnimator = null!;
    /// <summary>
    /// Whether to play the merge animation even if the tile's counter is complete, or the game only counts other tiles.
    /// </summary>
    public bool doMergeAnimationAfterGoalReaching = true;

    readonly BoolObserved baseLayerHasTileObserver = new(false);

    protected TData Data { get; private set; } = null!;

    public override BoolObserved Highlighted => tileAnimator.Highlighted;
    public override BoolObserved Inactive => tileAnimator.Inactive;
    public override BoolObserved BaseLayerHasTile => baseLayerHasTileObserver;

    public override void SetData(BaseTileData data)
    {
        Data = (TData)data;
        tileAnimator.Initialize(Data);
    }

    public override BaseTileData GetData() => Data;
    public override void SetHint(bool enabled) => tileAnimator.SetHint(enabled);
    public override void SetShadow(TileShadowState shadowState) => tileAnimator.SetShadow(shadowState);
    public override void SetGoalReachedUIState(bool collectAnim) => tileAnimator.SetCollectedState(collectAnim);
    public override void PlayStartAnimation() => tileAnimator.PlayStartAnimation();
    public override void PlayPlaceAnimation() => tileAnimator.PlayPlaceAnimation();
    public override void SetVisibility(bool isVisible) => tileAnimator.SetVisibility(isVisible);
    public override void SetEndGameState(Material desaturateMat) => tileAnimator.SetEndGameState(desaturateMat);
    public override void ResetEndGameState() => tileAnimator.ResetEndGameState();

    public override bool Collect()
    {
        Data.IsAlive = false;
        return true;
    }

    /// <summary>
    /// Plays the merge animation, with the counter for this tile as its goal. In target-score games without counters,
    /// the goal of plain tiles is the target score.
    /// </summary>
    public override void DoMergeAnimation(GameGoalsViewController goalsViewController, int tileCopiesCount)
    {
        GameProgressView? target = Data.Type == TileType.Simple ? goalsViewController.TargetScoreSlider : null;
        if (goalsViewController.TilesCollectCounter is { } panel)
        {
            var counter = panel.GetTileCounter(Data.Id);
            var isStillNeeded = counter is not null && counter.Value < counter.TargetValue;
            if (!isStillNeeded && !doMergeAnimationAfterGoalReaching) return;

            target = counter;
        }
        tileAnimator.DoMergingAnimation(tileCopiesCount, target);
    }
}

/// <summary>The base class for tiles that are used up after a certain number of clears.</summary>
public abstract class MultiClearTile<TData, TAnimator> : Tile<TData, TAnimator>
    where TData : MultiClearTileData
    where TAnimator : BaseTileAnimator<TData>
{
    public override bool Collect()
    {
        Data.ClearsLeft--;
        Data.IsAlive = Data.ClearsLeft > 0;
        return !Data.IsAlive;
    }
}
