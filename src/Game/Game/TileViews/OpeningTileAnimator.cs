namespace Zorvane.Scripts.Game;

/// <summary>The animator for tiles that are closed at first, and open in a wave from the upper left.</summary>
public abstract class OpeningTileAnimator<TData> : BaseTileAnimator<TData> where TData : BaseTileData
{
    /// <summary>
    /// How far the wave travels before it reaches the middle of the screen, in world units. Not a time.
    /// </summary>
    public float openAnimationInitialDelay = 4;
    /// <summary>How long the wave takes to travel one world unit to the right or down, in seconds.</summary>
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

    /// <summary>
    /// Opens the tile without animation. False keeps a closed tile closed, but does not close one that is open.
    /// </summary>
    public override void SetVisibility(bool isVisible) => animator.Set("QuickOpen", isVisible);

    /// <summary>Returns the time until the wave reaches the tile, in seconds.</summary>
    float GetOpenDelay()
    {
        var isOpen = animator.Current.Name == Idle;
        if (isOpen) return 0;   // there is nothing to wait for, because the trigger has no effect on an open tile

        var position = Rectangle.WorldPosition;
        var distance = openAnimationInitialDelay + position.X - position.Y;
        return Math.Max(0, openAnimationDelayMultiplier * distance);
    }

    void Open()
    {
        isOpenPending = false;
        animator.Trigger("Open");
    }
}
