using System.Collections;
using System.Numerics;

namespace Zorvane.Scripts.Game;

// How the figure reacts to the pointer, and how large it is in its slot.
public sealed partial class FigureController : IPointerDown, IPointerUp, IDrag, IPointerEnter, IPointerExit
{
    const float StartMoveDelay = 0.2f;
    const float PickUpSeconds = 0.1f;
    const float ReturnSeconds = 0.1f;
    const float RestScale = 0.5f;
    const float CrowdedRestScale = 0.4f;
    const int LargeFigureSize = 5;
    /// <summary>How much a figure is enlarged while the pointer is over it.</summary>
    const float HoverScale = 1.08f;
    /// <summary>How far a figure is raised while the pointer is over it.</summary>
    const float HoverLift = 8;
    const float HoverSeconds = 0.1f;
    const float ShakeSeconds = 0.28f;
    const float ShakeDegrees = 5;

    static readonly Curve shake = new(new(0, 0), new(0.2f, 1), new(0.5f, -0.7f), new(0.75f, 0.3f), new(1, 0));

    /// <summary>How far above the mouse pointer the lowest tile of a dragged figure is displayed.</summary>
    public float mouseOffset = 36;
    /// <summary>How far above the finger the lowest tile of a dragged figure is displayed.</summary>
    public float touchOffset = 120;
    /// <summary>
    /// When a figure is dragged this far above its slot, the rest of its pick-up animation is skipped.
    /// </summary>
    public float dragCancelDistanceY = 300;
    /// <summary>
    /// The area that receives presses: the whole slot, or only the figure itself while it lies on the board.
    /// </summary>
    public Rectangle touchArea = null!;

    PointerEvent? initialDragPointerEventData;
    Tween? dragLerpTween;
    Vector2 dragLerpTarget;
    float startClickTime;
    bool useDelayOnMouseEvents;
    bool isHovered;
    /// <summary>
    /// The coroutine that delays the pick-up event. It runs while the press can still turn out to be a tap.
    /// </summary>
    Routine? pendingTapRoutine;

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

    public bool IsDragging => initialDragPointerEventData is not null;
    /// <summary>Whether the last press ended beyond the drag threshold. False after a cancelled drag.</summary>
    public bool WasDragged { get; private set; }
    public float VerticalOffset => Pointer.IsTouch ? touchOffset : mouseOffset;

    /// <summary>Whether the figure lies in its slot, neither moving nor raised by the pointer.</summary>
    bool IsAtRest => Rectangle.AnchoredPosition == cachedPosition;

    /// <summary>Sets whether to delay the pick-up event, so that a tap can rotate the figure instead.</summary>
    public void SetHasDelayOnMouseDownEvents(bool on) => useDelayOnMouseEvents = on;

    public void OnPointerDown(PointerEvent e)
    {
        if (e.Button != PointerButton.Left || IsDragging || IsEmpty) return;
        if (GetInParents<GameControllerVexo>() is { } game && !game.IsCanStartDragging()) return;
        if (Inactive && !useDelayOnMouseEvents) return;

        initialDragPointerEventData = e;
        isHovered = false;
        e.Dragging = true;   // start dragging immediately, without waiting for the drag threshold
        startClickTime = Time.Real;

        if (useDelayOnMouseEvents) pendingTapRoutine = Run(RaisePickedUpAfterDelay());
        else RaisePickedUp();
        PickUp();
    }

    public void OnDrag(PointerEvent e)
    {
        if (e != initialDragPointerEventData || IsEmpty) return;
        if (pendingTapRoutine is not null)
        {
            if (!IsBeyondDragThreshold(e)) return;
            RaisePickedUp();
        }

        dragLerpTarget = GetDragPosition(e.Position);
        if (dragLerpTween is { IsActive: true })
        {
            var isFarAboveSlot = Rectangle.AnchoredPosition.Y >= dragCancelDistanceY;
            if (isFarAboveSlot) dragLerpTween.Complete();
        }
        else Rectangle.AnchoredPosition = dragLerpTarget;
        RaiseDragging();
    }

    /// <summary>
    /// Releases the figure. If a fast drag ends while the pick-up animation is still running, the animation is
    /// completed first, so that the figure lands where the player dragged it.
    /// </summary>
    public void OnPointerUp(PointerEvent e)
    {
        if (e != initialDragPointerEventData) return;

        WasDragged = IsBeyondDragThreshold(e);
        if (WasDragged && pendingTapRoutine is not null) RaisePickedUp();
        if (WasDragged && dragLerpTween is { IsActive: true }) dragLerpTween.Complete();

        var isShortPress = Time.Real - startClickTime < StartMoveDelay;
        Release(isTap: useDelayOnMouseEvents && !WasDragged && isShortPress);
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
        ResetPosition(recalculate: false);
        RaiseDragging();   // so that listeners see the figure over its slot before the release

        WasDragged = false;
        Release(isTap: false);
        return true;
    }

    /// <summary>Animates the figure back into its slot.</summary>
    public void ReturnFigureToFigureBank()
    {
        StopMoving();
        Tweens.MoveAnchored(Rectangle, cachedPosition, ReturnSeconds);
        var scale = FigureItemStartScale(recalculate: false);
        Tweens.Scale(Rectangle, scale, ReturnSeconds).OnUpdate(_ => FitTouchAreaToSlot());

        DisableHighlight();
        UpdateShadow(TileShadowState.Down);
    }

    /// <summary>Puts the figure back into its slot without animation.</summary>
    public void ResetPosition(bool recalculate)
    {
        isHovered = false;
        Rectangle.AnchoredPosition = cachedPosition;
        Rectangle.LocalScale = new(FigureItemStartScale(recalculate));
        FitTouchAreaToSlot();
    }

    /// <summary>
    /// Shows the figure as lying on the board, where it can still be picked up. Used in shape-fill games.
    /// </summary>
    public void SetOnGridState()
    {
        UpdateShadow(TileShadowState.PlaceInGrid);

        var size = FigureItem!.GetSizeByCurrentRotation();
        touchArea.AnchorMin = new(0.5f);
        touchArea.AnchorMax = new(0.5f);
        touchArea.SizeDelta = new Vector2(size.X, size.Y) * Tiles[0].Rectangle.SizeDelta;
    }

    /// <summary>Applies a size multiplier immediately.</summary>
    public void SetFigureSize(float safeAreaSizeMultiplier)
    {
        AdjustSafeAreaMultiplier(safeAreaSizeMultiplier);
        Rectangle.LocalScale = new(FigureItemStartScale(recalculate: false));
        FitTouchAreaToSlot();
    }

    /// <summary>
    /// Sets the size multiplier without resizing the figure. It applies when the figure returns to its slot.
    /// </summary>
    public void AdjustSafeAreaMultiplier(float multiplier)
    {
        safeAreaMultiplier = multiplier;
        FigureItemStartScale(recalculate: true);
    }

    public float CalculateFigureScale(float multiplier)
    {
        if (IsSingleTilePowerUp) return multiplier * singleTilePowerUpSize;

        var size = FigureItem?.GetSizeByCurrentRotation() ?? default;
        var isLarge = Math.Max(size.X, size.Y) >= LargeFigureSize;
        var restScale = isLarge && overlapsWithOtherObjects ? CrowdedRestScale : RestScale;
        return multiplier * restScale;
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
        yield return Wait.Seconds(StartMoveDelay);
        if (!IsEmpty) RaisePickedUp();
    }

    void RaisePickedUp()
    {
        CancelPendingTap();
        DraggingChange?.Invoke(this, true);
    }

    void PickUp()
    {
        StopMoving();
        Tweens.Kill(tilesHolder, complete: true);
        UpdateShadow(TileShadowState.Up);

        dragLerpTarget = GetDragPosition(initialDragPointerEventData!.Position);
        dragLerpTween = Tweens.After(this, PickUpSeconds).Unscaled().OnUpdate(MoveToPointer).OnComplete(RaiseDragging);
        MoveToPointer(Time.UnscaledDelta / PickUpSeconds);
    }

    void CancelPendingTap()
    {
        Stop(pendingTapRoutine);
        pendingTapRoutine = null;
    }

    void RaiseDragging()
    {
        if (!IsEmpty) Dragging?.Invoke(this);
    }

    void Release(bool isTap)
    {
        CancelPendingTap();
        initialDragPointerEventData = null;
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

    /// <summary>
    /// Raises and enlarges the figure slightly while the pointer is over it, and lowers it again afterwards.
    /// </summary>
    void SetHovered(bool on)
    {
        if (isHovered == on || IsDragging) return;
        isHovered = on;

        var position = cachedPosition;
        var scale = FigureItemStartScale(recalculate: false);
        if (on)
        {
            position.Y += HoverLift;
            scale *= HoverScale;
        }
        Tweens.Kill(Rectangle);
        Tweens.MoveAnchored(Rectangle, position, HoverSeconds);
        Tweens.Scale(Rectangle, scale, HoverSeconds).OnUpdate(_ => FitTouchAreaToSlot());
    }

    /// <summary>Shakes the figure to show that it does not fit anywhere.</summary>
    public void Shake()
    {
        Tweens.Kill(tilesHolder, complete: true);
        Tweens.Value(tilesHolder, () => Rectangle.RotationZ, z => Rectangle.RotationZ = z, ShakeDegrees, ShakeSeconds)
            .From(0)
            .Ease(shake);
    }

    void StopMoving()
    {
        dragLerpTween?.Kill();
        Tweens.Kill(Rectangle);
    }

    void MoveToPointer(Tween pickUp) => MoveToPointer(pickUp.Fraction);

    void MoveToPointer(float fraction)
    {
        Rectangle.AnchoredPosition = Vector2.Lerp(Rectangle.AnchoredPosition, dragLerpTarget, fraction);
        Rectangle.LocalScale = Vector3.Lerp(Rectangle.LocalScale, Vector3.One, fraction);
    }

    /// <summary>
    /// Returns the figure's position above the pointer. The figure stays between its slot and the top of the board, and
    /// does not leave the screen at the sides.
    /// </summary>
    Vector2 GetDragPosition(Vector2 pixel)
    {
        var slot = Rectangle.Parent!;
        slot.ScreenToLocal(pixel, Camera.Main, out var pointer);
        slot.ScreenToLocal(Vector2.Zero, Camera.Main, out var lowerLeft);
        slot.ScreenToLocal(new(Screen.Width, Screen.Height), Camera.Main, out var upperRight);
        pointer = Vector2.Clamp(pointer, lowerLeft, upperRight);

        var leftmost = GetPositionInFigure(tileWithMinimumCoordinateX!).X;
        var halfWidth = Tiles[0].Rectangle.SizeDelta.X / 2 - leftmost;
        var x = Maths.Clamp(pointer.X, lowerLeft.X + halfWidth, upperRight.X - halfWidth);

        var lowest = GetPositionInFigure(tileWithMinimumCoordinateY!).Y;
        var screen = GetInParents<GameScreen>();
        var top = screen is null ? float.MaxValue : slot.ToLocal(screen.MiddleContainerTopInWorldSpace).Y;
        var y = Maths.Clamp(pointer.Y + VerticalOffset - lowest, 0, top + lowest);
        return new(x, y);
    }

    /// <summary>Returns the tile's position relative to the centre of the figure, in the current rotation.</summary>
    Vector2 GetPositionInFigure(BaseTile tile) =>
        Vector2.Transform(tile.Rectangle.AnchoredPosition, tilesHolder.LocalRotation);

    /// <summary>
    /// Returns the scale of the figure in its slot. The value is cached until the figure changes, unless
    /// <paramref name="recalculate"/> is set.
    /// </summary>
    float FigureItemStartScale(bool recalculate)
    {
        if (recalculate || startScaleForFigure.Figure != FigureItem)
        {
            startScaleForFigure = (FigureItem, CalculateFigureScale(safeAreaMultiplier));
        }
        return startScaleForFigure.Scale;
    }

    /// <summary>
    /// Switches between the normal and the reduced size. A figure outside its slot is only resized when it returns.
    /// </summary>
    void ToggleCrowdedSize()
    {
        overlapsWithOtherObjects = !overlapsWithOtherObjects;
        var scale = FigureItemStartScale(recalculate: true);
        if (IsDragging || !IsAtRest) return;

        Rectangle.LocalScale = new(scale);
        FitTouchAreaToSlot();
    }

    bool OverlapsOthers()
    {
        if (DontOverlapWithRects.Count == 0) return false;

        var own = GetSlotArea();
        foreach (var other in DontOverlapWithRects)
        {
            if (other.Object.ActiveInHierarchy && other.WorldArea().Overlaps(own)) return true;
        }
        return false;
    }

    /// <summary>
    /// Returns the slot's area in world space, regardless of the current scale of the figure and its container.
    /// </summary>
    Area GetSlotArea()
    {
        var container = Rectangle.Parent!;
        var parent = container.Parent!;
        var position = container.LocalPosition;
        var area = container.Local;

        var lowerLeft = parent.ToWorld(position + new Vector3(area.X, area.Y, 0));
        var upperRight = parent.ToWorld(position + new Vector3(area.X + area.Width, area.Y + area.Height, 0));
        return new(lowerLeft.X, lowerLeft.Y, upperRight.X - lowerLeft.X, upperRight.Y - lowerLeft.Y);
    }

    /// <summary>
    /// Makes the touch area cover the whole slot. Call this after changing the scale of a figure in its slot.
    /// </summary>
    void FitTouchAreaToSlot()
    {
        var margin = (1 / Rectangle.LocalScale.X - 1) / 2;
        touchArea.AnchorMin = new(-margin);
        touchArea.AnchorMax = new(1 + margin);
        touchArea.SizeDelta = Vector2.Zero;
    }
}
