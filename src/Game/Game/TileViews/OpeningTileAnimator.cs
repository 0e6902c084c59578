using System.Collections;

namespace Zorvane.Scripts.Game;

/// <summary>The animator for tiles that are closed at first, and open in a wave from the upper left.</summary>
public abstract class OpeningTileAnimator<TData> : BaseTileAnimator<TData> where TData : BaseTileData
{
    public float openAnimationInitialDelay = 4;
    public float openAnimationDelayMultiplier = 0.025f;

    bool isOpenPending;

    /// <summary>
    /// Opens the tile. Ignored while it waits to open, because a tile on several cells receives one call per cell.
    /// </summary>
    public override void PlayStartAnimation()
    {
        if (isOpenPending) return;

        isOpenPending = true;
        Run(OpenRoutine());
    }

    public override void PlayPlaceAnimation()
    {
        base.PlayPlaceAnimation();
        animator.Trigger("Attention");
    }

    public override void SetVisibility(bool isVisible) => animator.Set("QuickOpen", isVisible);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (isOpenPending) Run(OpenRoutine());
    }

    IEnumerator OpenRoutine()
    {
        animator.Set("QuickOpen", false);
        if (animator.Current.Name != Idle)
        {
            var at = Rectangle.WorldPosition;
            var delay = openAnimationDelayMultiplier * (openAnimationInitialDelay + at.X - at.Y);
            if (delay > 0) yield return Wait.Seconds(delay);
        }

        isOpenPending = false;
        animator.Trigger("Open");
    }
}
