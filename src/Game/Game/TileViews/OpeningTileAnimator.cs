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
        animator.Set("QuickOpen", false);
        Tweens.After(this, GetOpenDelay(), Open);
    }

    public override void PlayPlaceAnimation()
    {
        base.PlayPlaceAnimation();
        animator.Trigger("Attention");
    }

    public override void SetVisibility(bool isVisible) => animator.Set("QuickOpen", isVisible);

    float GetOpenDelay()
    {
        if (animator.Current.Name == Idle) return 0;

        var at = Rectangle.WorldPosition;
        return Math.Max(0, openAnimationDelayMultiplier * (openAnimationInitialDelay + at.X - at.Y));
    }

    void Open()
    {
        isOpenPending = false;
        animator.Trigger("Open");
    }
}
