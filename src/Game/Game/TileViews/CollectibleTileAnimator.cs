namespace Zorvane.Scripts.Game;

/// <summary>The animator of a tile that holds things which leave it one by one.</summary>
public abstract class CollectibleTileAnimator<TData> : OpeningTileAnimator<TData> where TData : BaseTileData
{
    public List<FlyItem> FlyItems = [];

    /// <summary>The last one leaves; from an empty tile nothing does.</summary>
    public override void DoFlyToTarget()
    {
        if (FlyItems.Count == 0) return;
        var item = FlyItems[^1];
        FlyItems.RemoveAt(FlyItems.Count - 1);
        Send(item);
    }

    protected void Send(FlyItem item)
    {
        Tweens.Kill(item.Rectangle);
        if (!flyTarget.Alive())
        {
            item.Object.SetParent(Object, keepWorld: true);
            FlyToSelf(item).OnComplete(() => item.Object.Destroy());
            return;
        }
        flyToTargetAnimationIsPlaying = true;
        item.StartFlyAnimation(flyTarget, () => flyToTargetAnimationIsPlaying = false, 0);
    }
}

/// <summary>A tile whose things hang at places on it.</summary>
public abstract class CountingTileAnimator<TData> : CollectibleTileAnimator<TData> where TData : MultiClearTileData
{
    /// <summary>One for each kind of thing; the kinds repeat.</summary>
    public List<FlyItem> collectibleTemplates = [];
    public List<Rectangle> collectiblePlaces = [];

    public override void Initialize(TData data)
    {
        base.Initialize(data);
        FillPlaces();
        animator.Set("CollectibleCount", data.ClearsLeft);
    }

    /// <summary>What leaves makes room for another one, if the tile has more to give than places.</summary>
    public override void DoFlyToTarget()
    {
        base.DoFlyToTarget();
        FillPlaces();
    }

    /// <summary>The count tells the graph whether the tile goes with the last thing.</summary>
    protected override void SetMergeAnimationTrigger()
    {
        animator.Set("CollectibleCount", tileData.IsAlive ? tileData.ClearsLeft : 0);
        base.SetMergeAnimationTrigger();
    }

    void FillPlaces()
    {
        for (var i = FlyItems.Count; i < Math.Min(tileData.ClearsLeft, collectiblePlaces.Count); i++)
            FlyItems.Add(collectibleTemplates[i % collectibleTemplates.Count].Instantiate(collectiblePlaces[i].Object));
    }
}

/// <summary>A tile that makes the thing it gives away.</summary>
public abstract class GivingTileAnimator<TData> : CollectibleTileAnimator<TData> where TData : BaseTileData
{
    public FlyItem collectibleTemplate = null!;

    public override void DoFlyToTarget() => Send(collectibleTemplate.Instantiate(Object));
}
