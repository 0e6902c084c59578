using System.Collections;
using System.Numerics;

namespace Zorvane.Scripts.Game;

// How the figure reacts to the pointer.
public sealed partial class FigureController : IPointerDown, IPointerUp, IDrag, IPointerEnter, IPointerExit
{
    /// <summary>In rotation mode, a press shorter than this is a tap, which rotates the figure.</summary>
    const float MaxTapSeconds = 0.2f;
    const float PickUpSeconds = 0.1f;

    /// <summary>How far above the mouse pointer the lowest tile of a dragged figure is displayed.</summary>
    public float mouseOffset = 36;
    /// <summary>How far above the finger the lowest tile of a dragged figure is displayed.</summary>
    public float touchOffset = 120;
    /// <summary>
    /// When a figure is dragged this far above its slot, the rest of its pick-up animation is skipped.
    /// </summary>
    public float dragCancelDistanceY = 300;

    /// <summary>The pointer that drags the figure, or null if it is not being dragged.</summary>
    PointerEvent? dragPointer;
    /// <summary>Moves the figure from its slot to the pointer.</summary>
    Tween? pickUpTween;
    /// <summary>The position to which the pointer has dragged the figure, relative to its slot.</summary>
    Vector2 dragPosition;
    float pressedAt;
    bool isRotationOn;
    /// <summary>Delays the pick-up event in rotation mode, because the press may turn out to be a tap.</summary>
    Routine? pickUpDelay;

    /// <summary>Raised when the dragged figure is released. Listeners must place it or return it to its slot.</summary>
    public event Action<FigureController>? PointerUp;
    /// <summary>Raised when the dragged figure has moved.</summary>
    public event Action<FigureController>? Dragging;
    /// <summary>
    /// Raised when the figure is picked up (true) or released (false). A tap that rotates it may raise only the latter.
    /// </summary>
    public event Action<FigureController, bool>? DraggingChange;
    /// <summary>Raised when the figure is tapped while rotation mode is on.</summary>
    public event Action<FigureController>? PointerClicked;

    public bool IsDragging => dragPointer is not null;
    /// <summary>Whether the last press ended beyond the drag threshold. False after a cancelled drag.</summary>
    public bool WasDragged { get; private set; }
    public float VerticalOffset => Pointer.IsTouch ? touchOffset : mouseOffset;

    /// <summary>
    /// Switches rotation mode on or off. In this mode, the pick-up event is delayed, because a tap rotates the figure
    /// instead.
    /// </summary>
    public void SetHasDelayOnMouseDownEvents(bool on) => isRotationOn = on;

    public void OnPointerDown(PointerEvent e)
    {
        if (e.Button != PointerButton.Left || IsDragging || IsEmpty) return;
        if (GetInParents<GameControllerVexo>() is { } game && !game.IsCanStartDragging()) return;
        if (Inactive && !isRotationOn) return;   // a figure that does not fit may do so once it is rotated

        dragPointer = e;
        isHovered = false;
        e.Dragging = true;   // start dragging immediately, without waiting for the drag threshold
        pressedAt = Time.Real;

        if (isRotationOn) pickUpDelay = Run(RaisePickedUpAfterDelay());
        else RaisePickedUp();
        PickUp();
    }

    public void OnDrag(PointerEvent e)
    {
        if (e != dragPointer || IsEmpty) return;
        if (pickUpDelay is not null)
        {
            if (!IsBeyondDragThreshold(e)) return;
            RaisePickedUp();
        }

        dragPosition = GetDragPosition(e.Position);
        if (pickUpTween is { IsActive: true })
        {
            var isFarAboveSlot = Rectangle.AnchoredPosition.Y >= dragCancelDistanceY;
            if (isFarAboveSlot) pickUpTween.Complete();
        }
        else Rectangle.AnchoredPosition = dragPosition;
        RaiseDragging();
    }

    /// <summary>
    /// Releases the figure. If a fast drag ends while the pick-up animation is still running, the animation is
    /// completed first, so that the figure lands where the player dragged it.
    /// </summary>
    public void OnPointerUp(PointerEvent e)
    {
        if (e != dragPointer) return;

        WasDragged = IsBeyondDragThreshold(e);
        if (WasDragged && pickUpDelay is not null) RaisePickedUp();
        if (WasDragged && pickUpTween is { IsActive: true }) pickUpTween.Complete();

        var isShortPress = Time.Real - pressedAt < MaxTapSeconds;
        Release(isTap: isRotationOn && !WasDragged && isShortPress);
    }

    public void OnPointerEnter(PointerEvent e)
    {
        if (IsEmpty || Inactive || Pointer.Held) return;
        if (IsAtRest) SetHovered(true);   // a figure that lies on the board must not move
    }

    public void OnPointerExit(PointerEvent e) => SetHovered(false);

    /// <summary>Cancels the drag. The figure returns to its slot immediately, and nothing is placed.</summary>
    /// <returns>False if the figure was not being dragged.</returns>
    public bool DropDragging()
    {
        if (!IsDragging) return false;

        StopMoving();
        ResetPosition();
        RaiseDragging();   // so that listeners see the figure over its slot before the release

        WasDragged = false;
        Release(isTap: false);
        return true;
    }

    protected override void OnAppPause(bool paused) => DropDragging();

    /// <summary>
    /// Cancels the drag when the window loses focus. Gaining focus does not cancel it, because the press that activated
    /// the window may also have started the drag.
    /// </summary>
    protected override void OnAppFocus(bool focused)
    {
        if (!focused) DropDragging();
    }

    /// <summary>Cancels the drag, because a disabled slot is not notified when the pointer is released.</summary>
    protected override void OnDisabled()
    {
        if (this.Alive()) DropDragging();
    }

    static bool IsBeyondDragThreshold(PointerEvent e) =>
        Vector2.Distance(e.Position, e.PressPosition) >= Pointer.DragThreshold;

    IEnumerator RaisePickedUpAfterDelay()
    {
        yield return Wait.Seconds(MaxTapSeconds);
        if (!IsEmpty) RaisePickedUp();
    }

    void RaisePickedUp()
    {
        CancelPickUpDelay();
        DraggingChange?.Invoke(this, true);
    }

    void PickUp()
    {
        StopMoving();
        Tweens.Kill(tilesHolder, complete: true);
        UpdateShadow(TileShadowState.Up);

        dragPosition = GetDragPosition(dragPointer!.Position);
        pickUpTween = Tweens.After(this, PickUpSeconds).Unscaled().OnUpdate(MoveToPointer).OnComplete(RaiseDragging);
        MoveToPointer(Time.UnscaledDelta / PickUpSeconds);   // the first step, because the tween starts next frame
    }

    void CancelPickUpDelay()
    {
        Stop(pickUpDelay);
        pickUpDelay = null;
    }

    void RaiseDragging()
    {
        if (!IsEmpty) Dragging?.Invoke(this);
    }

    void Release(bool isTap)
    {
        CancelPickUpDelay();
        dragPointer = null;
        StopMoving();
        if (IsEmpty) return;

        if (isTap)
        {
            PointerClicked?.Invoke(this);
            ReturnFigureToFigureBank();
        }
        else PointerUp?.Invoke(this);
        DraggingChange?.Invoke(this, false);
    }

    void StopMoving()
    {
        pickUpTween?.Kill();
        Tweens.Kill(Rectangle);
    }

    void MoveToPointer(Tween pickUp) => MoveToPointer(pickUp.Fraction);

    void MoveToPointer(float fraction)
    {
        Rectangle.AnchoredPosition = Vector2.Lerp(Rectangle.AnchoredPosition, dragPosition, fraction);
        Rectangle.LocalScale = Vector3.Lerp(Rectangle.LocalScale, Vector3.One, fraction);
    }

    /// <summary>
    /// Returns the figure's position above the pointer. The figure stays between its slot and the top of the board, and
    /// does not leave the screen at the sides.
    /// </summary>
    Vector2 GetDragPosition(Vector2 pixel)
    {
        var slot = Rectangle.Parent!;
        slot.ScreenToLocal(pixel, out var pointer);
        slot.ScreenToLocal(Vector2.Zero, out var lowerLeft);
        slot.ScreenToLocal(new(Screen.Width, Screen.Height), out var upperRight);
        pointer = Vector2.Clamp(pointer, lowerLeft, upperRight);

        var leftmost = GetPositionInFigure(leftmostTile!).X;
        var halfWidth = Tiles[0].Rectangle.SizeDelta.X / 2 - leftmost;
        var x = Maths.Clamp(pointer.X, lowerLeft.X + halfWidth, upperRight.X - halfWidth);

        var lowest = GetPositionInFigure(lowestTile!).Y;
        var screen = GetInParents<GameScreen>();
        var top = screen is null ? float.MaxValue : slot.ToLocal(screen.MiddleContainerTopInWorldSpace).Y;
        var y = Maths.Clamp(pointer.Y + VerticalOffset - lowest, 0, top + lowest);
        return new(x, y);
    }

    /// <summary>Returns the tile's position relative to the centre of the figure, in the current rotation.</summary>
    Vector2 GetPositionInFigure(BaseTile tile) =>
        Vector2.Transform(tile.Rectangle.AnchoredPosition, tilesHolder.LocalRotation);
}
