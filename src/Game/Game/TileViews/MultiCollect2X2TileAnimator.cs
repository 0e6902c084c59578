using System.Collections;
using Moment = Zorvane.Scripts.Managers.TileSoundGroupConfig.TileSoundGroupBehaviour;

namespace Zorvane.Scripts.Game;

/// <summary>The animator for 2x2 tiles. Their items are rearranged whenever some have been collected.</summary>
public sealed class MultiCollect2X2TileAnimator
    : CollectibleTileAnimator<MultiCollect2X2TileData>, IAnimatedValuesListener
{
    /// <summary>How long a used-up tile remains after it has burst, in seconds.</summary>
    const float BurstSeconds = 3;
    // The particle systems may allow fewer particles than these numbers.
    const int AppearParticles = 300;
    const int BurstParticles = 900;

    public FlyItem flyItemTemplate = null!;
    /// <summary>The item layouts. The layout for n items is at index n - 1.</summary>
    public List<MultiCollect2X2TilePlacement> bigTilePlacements = [];
    public ParticleSystem? appearPs;
    public ParticleSystem? disappearPs;
    public Image backgroundImage = null!;
    /// <summary>How much of the tile is filled with its colour, from 0 to 1. Set by animation clips.</summary>
    public float fillProgress = 1;

    Material backgroundMaterial = null!;
    MultiCollect2X2TilePlacement currentTilePlacement = null!;
    /// <summary>The number of items still waiting for a slot because the largest layout is full.</summary>
    int itemsWithoutSlot;

    protected override void OnCreated()
    {
        base.OnCreated();
        backgroundMaterial = new(Effect.Threshold);
    }

    public override void Initialize(MultiCollect2X2TileData data)
    {
        base.Initialize(data);
        GenerateCollectables(data.ClearsLeft);
    }

    void IAnimatedValuesListener.OnValuesAnimated()
    {
        backgroundMaterial.Set("_Threshold", fillProgress);
        backgroundImage.Material = fillProgress < 1 ? backgroundMaterial : null;
    }

    /// <summary>Emits the opening particles and plays the opening sound. Called by the opening animation.</summary>
    public void EmitStartParticles()
    {
        if (appearPs.Alive()) TileParticles.Burst(appearPs, Rectangle, AppearParticles);
        PlayOpenSound();
    }

    /// <summary>Fills the tile with new items, in the layout for their number.</summary>
    public void GenerateCollectables(int count)
    {
        foreach (var placement in bigTilePlacements) placement.Object.SetActive(false);
        currentTilePlacement = PlacementFor(count);
        currentTilePlacement.Object.SetActive(true);

        FlyItems = currentTilePlacement.CreateCollectibles(flyItemTemplate, count, animated: true);
        itemsWithoutSlot = Math.Max(0, count - FlyItems.Count);
    }

    /// <summary>Removes an item from the tile, and fills its slot with the next waiting item, if any.</summary>
    public override void DoFlyToTarget()
    {
        base.DoFlyToTarget();
        if (itemsWithoutSlot <= 0) return;

        itemsWithoutSlot--;
        var freePlace = currentTilePlacement.collectiblePlaces[FlyItems.Count];
        FlyItems.Add(flyItemTemplate.Instantiate(freePlace.Object));
    }

    public override void DoMergingAnimation(int collectiblesAmount, GameProgressView? flyTarget)
    {
        PlaySound(Moment.Merge);
        PlaySound(Moment.Fly);

        var itemsLeft = FlyItems.Count + itemsWithoutSlot;
        base.DoMergingAnimation(Math.Clamp(collectiblesAmount, 0, itemsLeft), flyTarget);
    }

    protected override IEnumerator CollectRoutine(int collectiblesAmount)
    {
        for (var i = 0; i < collectiblesAmount; i++)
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
        if (disappearPs.Alive()) TileParticles.Burst(disappearPs, Rectangle, BurstParticles);
    }

    /// <summary>Makes the tile burst without sending any items to the goal.</summary>
    public void DoSimpleMergeAnimation() => SetMergeAnimationTrigger();

    /// <summary>
    /// Switches to the layout for the number of items left. Destroys surplus items if <paramref name="cleanup"/> is
    /// set.
    /// </summary>
    public void SetCollectibleCountParameter(int clearsLeft, bool cleanup)
    {
        if (cleanup) DestroySurplusItems(maxCount: Math.Max(clearsLeft, 0));
        if (clearsLeft <= 0) return;

        var next = PlacementFor(clearsLeft);
        next.Object.SetActive(true);
        next.AdoptCollectibles(FlyItems);
        if (next != currentTilePlacement) currentTilePlacement.Object.SetActive(false);
        currentTilePlacement = next;
    }

    void DestroySurplusItems(int maxCount)
    {
        while (FlyItems.Count > maxCount)
        {
            FlyItems[0].Object.Destroy();
            FlyItems.RemoveAt(0);
        }
    }

    MultiCollect2X2TilePlacement PlacementFor(int count) =>
        bigTilePlacements[Math.Clamp(count, 1, bigTilePlacements.Count) - 1];
}
