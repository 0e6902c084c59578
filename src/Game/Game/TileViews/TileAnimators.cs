using System.Numerics;

namespace Zorvane.Scripts.Game;

public class SimpleTileAnimator : BaseTileAnimator<SimpleTileData>
{
    /// <summary>The progress view of the collection event. Items for the event fly there from cleared tiles.</summary>
    public CollectionEventsProgressView? ProgressView { private get; set; }

    public override void PlayPlaceAnimation()
    {
        base.PlayPlaceAnimation();
        animator.Trigger("PlaceOnBoard");
    }

    public override void DoFlyToTarget()
    {
        base.DoFlyToTarget();
        if (!tileData.IsCollectible || ProgressView is null) return;

        var hasItemLeft = ProgressView.EmitParticles(Rectangle.WorldPosition, 1);
        if (hasItemLeft) Get<SimpleTile>()!.overlay.Object.SetActive(false);
    }
}

public sealed class GemTileAnimator : BaseTileAnimator<GemTileData>
{
    /// <summary>The parent of the gem.</summary>
    public SceneObject gemHolder = null!;

    public void Init(int month, GemsConfig gemsConfig) =>
        gemsConfig.CreateInGameGem(month, gemHolder, addSocket: false);

    public override void PlayPlaceAnimation()
    {
        base.PlayPlaceAnimation();
        animator.Trigger("PlaceOnBoard");
    }

    public override void DoFlyToTarget()
    {
        if (flyTarget.Alive()) DetachGem();
        Object.MoveLast();
        base.DoFlyToTarget();
    }

    /// <summary>Separates the gem from the bed that it lies on. The bed shrinks in place.</summary>
    void DetachGem()
    {
        var face = body.Object.Get<Image>()!;
        var bed = Look.Art(Highlighted.Value ? Look.Tiles.Gold : face.Sprite!, "Bed");
        face.Enabled = false;
        highlightedOverlay!.Object.SetActive(false);

        bed.SetParent(Object.Parent);
        bed.Rectangle.SizeDelta = body.Size;
        bed.Rectangle.WorldPosition = body.WorldPosition;
        Tweens.Scale(bed.Rectangle, new Vector3(0, 0, 1), ShrinkSeconds)
            .Ease(Ease.InQuad)
            .OnComplete(() => bed.Destroy());
    }
}

public sealed class AppleBushTileAnimator : CountingTileAnimator<AppleBushTileData>;

public sealed class ToyBlockTileAnimator : CountingTileAnimator<ToyBlockTileData>;

public sealed class BlockerTileAnimator : OpeningTileAnimator<BlockerTileData>;

public sealed class IceTileAnimator : OpeningTileAnimator<IceTileData>
{
    public override void PlayPlaceAnimation()
    {
        SlideIntoCell();
        animator.Set("QuickOpen", false);
    }
}

public sealed class BubbleTileAnimator : ItemSpawningTileAnimator<BubbleTileData>
{
    public override void PlayPlaceAnimation() => SlideIntoCell();
    public void PlayIncreaseSize() => animator.Set("IncreaseSize", true);
}

public sealed class LetterBoxTileAnimator : ItemSpawningTileAnimator<LetterBoxTileData>
{
    public float closeAnimationDelay = 2;

    bool isClosed;
    bool isClosePending;

    /// <summary>
    /// Closes the box once no more letters are needed, with a delay if the last one is still being collected.
    /// </summary>
    public override void SetCollectedState(bool collectAnim)
    {
        if (isClosed || isClosePending) return;

        isClosePending = collectAnim;
        if (collectAnim) Tweens.After(this, closeAnimationDelay, Close);
        else Close();
    }

    /// <summary>Plays the merge animation. A closed box only shakes, because no more letters are needed.</summary>
    protected override void SetMergeAnimationTrigger() => animator.Trigger(isClosed ? "Attention" : "Merge");

    void Close()
    {
        isClosed = true;
        isClosePending = false;
        animator.Set("CollectedStateClosed", true);
    }
}
