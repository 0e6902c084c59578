using System.Collections;
using System.Numerics;
using Zorvane.Engine;

namespace Zorvane.Scripts.Game;

/// <summary>The big tile: its things lie in a layout made for their number and close up when some have left.</summary>
public sealed class MultiCollect2X2TileAnimator : CollectibleTileAnimator<MultiCollect2X2TileData>
{
    const float BurstSeconds = 0.6f;

    public FlyItem flyItemTemplate = null!;
    /// <summary>The layout for n things is entry n - 1.</summary>
    public List<MultiCollect2X2TilePlacement> bigTilePlacements = [];
    public ParticleSystem? disappearPs;

    MultiCollect2X2TilePlacement currentTilePlacement = null!;

    public override void Initialize(MultiCollect2X2TileData data)
    {
        base.Initialize(data);
        GenerateCollectables(data.ClearsLeft);
    }

    public void GenerateCollectables(int count)
    {
        foreach (var placement in bigTilePlacements) placement.Object.SetActive(false);
        currentTilePlacement = PlacementFor(count);
        currentTilePlacement.Object.SetActive(true);
        FlyItems = currentTilePlacement.CreateCollectibles(flyItemTemplate, count, animated: true);
    }

    public override void DoMergingAnimation(int collectiblesAmount, GameProgressView? flyTarget)
    {
        this.flyTarget = flyTarget;
        Highlighted.Value = false;
        Run(CollectRoutine(Math.Clamp(collectiblesAmount, 0, FlyItems.Count)));
    }

    IEnumerator CollectRoutine(int amount)
    {
        for (var i = 0; i < amount; i++)
        {
            DoFlyToTarget();
            yield return Wait.Seconds(delayBetweenMergeTileAnimation);
        }
        if (tileData.IsAlive)
        {
            SetCollectibleCountParameter(tileData.ClearsLeft, cleanup: false);
            yield break;
        }
        SetMergeAnimationTrigger();
        yield return Wait.Seconds(BurstSeconds);
        yield return DestroyWhenIdle();
    }

    protected override void SetMergeAnimationTrigger()
    {
        base.SetMergeAnimationTrigger();
        if (disappearPs.Alive()) disappearPs.Emit(40);
    }

    public void DoSimpleMergeAnimation() => SetMergeAnimationTrigger();

    /// <summary>Moves what is left into the layout for its number.</summary>
    public void SetCollectibleCountParameter(int clearsLeft, bool cleanup)
    {
        while (cleanup && FlyItems.Count > clearsLeft)
        {
            FlyItems[0].Object.Destroy();
            FlyItems.RemoveAt(0);
        }
        if (clearsLeft <= 0) return;
        var next = PlacementFor(clearsLeft);
        next.Object.SetActive(true);
        next.AdoptCollectibles(FlyItems);
        if (next != currentTilePlacement) currentTilePlacement.Object.SetActive(false);
        currentTilePlacement = next;
    }

    MultiCollect2X2TilePlacement PlacementFor(int count) => bigTilePlacements[Math.Clamp(count, 1, bigTilePlacements.Count) - 1];
}

/// <summary>The places of one layout.</summary>
public sealed class MultiCollect2X2TilePlacement : Component
{
    const float DropHeight = 100, ShakeStrength = 10, ShakeSeconds = 0.25f, MoveSeconds = 0.3f;

    public List<Rectangle> collectiblePlaces = [];

    /// <summary>The things drop in one after another.</summary>
    public List<FlyItem> CreateCollectibles(FlyItem template, int count, bool animated)
    {
        List<FlyItem> items = [];
        var n = Math.Min(count, collectiblePlaces.Count);
        for (var i = 0; i < n; i++)
        {
            var item = template.Instantiate(collectiblePlaces[i].Object);
            items.Add(item);
            if (!animated) continue;
            var rest = item.Rectangle.AnchoredPosition;
            Tweens.MoveAnchored(item.Rectangle, rest, 1f / n).From(new Vector3(rest.X, rest.Y + DropHeight, 0)).Delay(i * 0.5f / n);
        }
        return items;
    }

    /// <summary>Takes over the last things of another layout: a short shake, then each goes to its place.</summary>
    public void AdoptCollectibles(List<FlyItem> flyItems)
    {
        var first = Math.Max(0, flyItems.Count - collectiblePlaces.Count);
        for (var i = first; i < flyItems.Count; i++)
        {
            var (item, place) = (flyItems[i].Rectangle, collectiblePlaces[i - first]);
            item.Object.SetParent(place.Object, keepWorld: true);
            Tweens.ShakeAnchored(item, ShakeSeconds, new Vector2(ShakeStrength))
                .OnComplete(() => Tweens.MoveWorld(item, place.WorldPosition, MoveSeconds).Ease(Ease.OutCubic));
        }
    }
}
