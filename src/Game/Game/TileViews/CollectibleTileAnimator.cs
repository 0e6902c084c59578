namespace Zorvane.Scripts.Game;

/// <summary>The animator for tiles that contain items, which are sent to the goal one by one.</summary>
public abstract class CollectibleTileAnimator<TData> : OpeningTileAnimator<TData> where TData : BaseTileData
{
    public List<FlyItem> FlyItems = [];

    /// <summary>
    /// Makes the last item fly to its goal, or shrink if it has none. Does nothing if the tile is empty.
    /// </summary>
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

/// <summary>The animator for tiles that show their items in fixed slots.</summary>
public abstract class CountingTileAnimator<TData> : CollectibleTileAnimator<TData> where TData : MultiClearTileData
{
    /// <summary>The item templates, assigned to the slots in turn.</summary>
    public List<FlyItem> collectibleTemplates = [];
    public List<Rectangle> collectiblePlaces = [];

    public override void Initialize(TData data)
    {
        base.Initialize(data);
        FillPlaces();
        animator.Set("CollectibleCount", data.ClearsLeft);
    }

    /// <summary>
    /// Removes an item from the tile, and refills its slot if the tile contains more items than it has slots.
    /// </summary>
    public override void DoFlyToTarget()
    {
        base.DoFlyToTarget();
        FillPlaces();
    }

    /// <summary>
    /// Updates the item count first, because the animator graph uses it to decide whether the tile bursts.
    /// </summary>
    protected override void SetMergeAnimationTrigger()
    {
        animator.Set("CollectibleCount", tileData.IsAlive ? tileData.ClearsLeft : 0);
        base.SetMergeAnimationTrigger();
    }

    void FillPlaces()
    {
        var visibleCount = Math.Min(tileData.ClearsLeft, collectiblePlaces.Count);
        for (var i = FlyItems.Count; i < visibleCount; i++)
        {
            var template = collectibleTemplates[i % collectibleTemplates.Count];
            FlyItems.Add(template.Instantiate(collectiblePlaces[i].Object));
        }
    }
}

/// <summary>The animator for tiles whose items are only created when they are sent to the goal.</summary>
public abstract class ItemSpawningTileAnimator<TData> : CollectibleTileAnimator<TData> where TData : BaseTileData
{
    public FlyItem collectibleTemplate = null!;

    public override void DoFlyToTarget() => Send(collectibleTemplate.Instantiate(Object));
}
