using System.Collections;
using Zorvane.Engine;

namespace Zorvane.Scripts.Game;

/// <summary>The animator of tiles that lie closed on a new board and open in a wave from the top left.</summary>
public abstract class OpeningTileAnimator<TData> : BaseTileAnimator<TData> where TData : BaseTileData
{
    public float openAnimationInitialDelay = 4, openAnimationDelayMultiplier = 0.025f;

    public override void PlayStartAnimation() => Run(OpenRoutine());
    public override void PlayPlaceAnimation() => animator.Trigger("Attention");
    public override void SetVisibility(bool isVisible) => animator.Set("QuickOpen", isVisible);

    IEnumerator OpenRoutine()
    {
        animator.Set("QuickOpen", false);
        if (animator.Current.Name != "Idle")
        {
            var at = Rectangle.WorldPosition;
            var delay = openAnimationDelayMultiplier * (openAnimationInitialDelay + at.X - at.Y);
            if (delay > 0) yield return Wait.Seconds(delay);
        }
        animator.Trigger("Open");
    }
}

/// <summary>A tile that holds things which leave it one by one.</summary>
public abstract class CollectibleTileAnimator<TData> : OpeningTileAnimator<TData> where TData : BaseTileData
{
    public List<FlyItem> FlyItems = [];

    /// <summary>The last one leaves; from an empty tile nothing does.</summary>
    public override void DoFlyToTarget()
    {
        if (FlyItems.Count == 0) return;
        var item = FlyItems[^1];
        FlyItems.RemoveAt(FlyItems.Count - 1);
        FlyItemToTarget(item);
    }

    protected void FlyItemToTarget(FlyItem item)
    {
        if (!flyTarget.Alive())
        {
            FlyOrShrink(item);
            return;
        }
        flyToTargetAnimationIsPlaying = true;
        item.StartFlyAnimation(flyTarget, () => flyToTargetAnimationIsPlaying = false, 0);
    }
}
