using Zorvane.Engine;
using Zorvane.Scripts.Configs.BundleObject;

namespace Zorvane.Scripts.Game;

public sealed class SimpleTileAnimator : BaseTileAnimator<SimpleTileData>
{
    public override void PlayPlaceAnimation() => animator.Trigger("PlaceOnBoard");
}

public sealed class GemTileAnimator : BaseTileAnimator<GemTileData>
{
    public Image gem = null!;

    /// <summary>The gem of the month that the tile's id names.</summary>
    public void Init(int gemId, GemsConfig? gemsConfig) => gem.Sprite = Look.Tiles.Gem((gemId - 1) % 12 + 1);

    public override void DoFlyToTarget()
    {
        Object.MoveLast();
        base.DoFlyToTarget();
    }
}

/// <summary>A tile whose clips step down with the number of things it holds.</summary>
public abstract class CountingTileAnimator<TData> : CollectibleTileAnimator<TData> where TData : MultiClearTileData
{
    /// <summary>One for each kind of thing; the kinds repeat.</summary>
    public List<FlyItem> collectibleTemplates = [];
    public List<Rectangle> collectiblePlaces = [];

    public override void Initialize(TData data)
    {
        base.Initialize(data);
        for (var i = 0; i < Math.Min(data.ClearsLeft, collectiblePlaces.Count); i++)
            FlyItems.Add(collectibleTemplates[i % collectibleTemplates.Count].Instantiate(collectiblePlaces[i].Object));
        animator.Set("CollectibleCount", data.ClearsLeft);
    }

    protected override void SetMergeAnimationTrigger()
    {
        animator.Trigger("Merge");
        animator.Set("CollectibleCount", tileData.IsAlive ? tileData.ClearsLeft : 0);
    }
}

public sealed class AppleBushTileAnimator : CountingTileAnimator<AppleBushTileData>;

public sealed class ToyBlockTileAnimator : CountingTileAnimator<ToyBlockTileData>;

public sealed class BlockerTileAnimator : OpeningTileAnimator<BlockerTileData>
{
    public override void DoFlyToTarget() { }
}

public sealed class IceTileAnimator : OpeningTileAnimator<IceTileData>
{
    public override void PlayPlaceAnimation() => animator.Set("QuickOpen", false);
}

/// <summary>A tile that makes the thing it gives away.</summary>
public abstract class GivingTileAnimator<TData> : CollectibleTileAnimator<TData> where TData : BaseTileData
{
    public FlyItem collectibleTemplate = null!;

    public override void DoFlyToTarget() => FlyItemToTarget(collectibleTemplate.Instantiate(Object));
}

public sealed class BubbleTileAnimator : GivingTileAnimator<BubbleTileData>
{
    public override void PlayPlaceAnimation() { }
    public void PlayIncreaseSize() => animator.Set("IncreaseSize", true);
}

public sealed class LetterBoxTileAnimator : GivingTileAnimator<LetterBoxTileData>
{
    public float closeAnimationDelay = 2;
    public SceneObject closedLook = null!;

    /// <summary>No more letters are wanted: the box closes, after the last one has left.</summary>
    public override void SetCollectedState(bool collectAnim)
    {
        if (collectAnim) Run(CloseLater());
        else Close();
    }

    System.Collections.IEnumerator CloseLater()
    {
        yield return Wait.Seconds(closeAnimationDelay);
        Close();
    }

    void Close()
    {
        animator.Set("CollectedStateClosed", true);
        closedLook.SetActive(true);
    }
}
