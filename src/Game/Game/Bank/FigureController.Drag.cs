using System.Collections;
using System.Numerics;

namespace Zorvane.Scripts.Game;

// The way of a figure in the player's hand: picked up, above the pointer, released, back in its slot.
public sealed partial class FigureController : IPointerDown, IPointerUp, IDrag, IPointerEnter, IPointerExit
{
    const float StartMoveDelay = 0.2f, PickUpSeconds = 0.1f, ReturnSeconds = 0.1f;
    const float RestScale = 0.5f, CrowdedRestScale = 0.4f;
    const int LargeFigure = 5;
    /// <summary>How a figure that can be taken answers the pointer over it.</summary>
    const float NoticedScale = 1.08f, NoticedLift = 8, NoticeSeconds = 0.1f;
    const float ShakeSeconds = 0.28f, ShakeDegrees = 5;

    static readonly Curve shake = new(new(0, 0), new(0.2f, 1), new(0.5f, -0.7f), new(0.75f, 0.3f), new(1, 0));

    /// <summary>How far above an arrow or a finger the dragged figure's lowest tile rides.</summary>
    public float mouseOffset = 36, touchOffset = 120;
    /// <summary>A figure that is this high up already does not finish its pick-up.</summary>
    public float dragCancelDistanceY = 300;
    /// <summary>Takes the presses: the whole slot while the figure rests, the figure alone where it lies on the board.</summary>
    public Rectangle touchArea = null!;

    PointerEvent? initialDragPointerEventData;
    Tween? dragLerpTween;
    Vector2 dragLerpTarget;
    float startClickTime;
    bool useDelayOnMouseEvents, isNoticed;
    /// <summary>Runs while a press may still become a tap.</summary>
    Routine? tapWait;

    /// <summary>The dragged figure was released; a listener places it or sends it back.</summary>
    public event Action<FigureController>? PointerUp;
    /// <summary>The dragged figure moved.</summary>
    public event Action<FigureController>? Dragging;
    /// <summary>The figure was picked up or released.</summary>
    public event Action<FigureController, bool>? DraggingChange;
    /// <summary>A tap while figures can be turned.</summary>
    public event Action<FigureController>? PointerClicked;

    public bool IsDragging => initialDragPointerEventData is not null;
    /// <summary>The figure was carried farther than a click moves. A click places nothing.</summary>
    public bool WasCarried { get; private set; }
    public float VerticalOffset => Pointer.IsTouch ? touchOffset : mouseOffset;

    /// <summary>While figures can be turned a tap turns, so the others learn a little later that one is picked up.</summary>
    public void SetHasDelayOnMouseDownEvents(bool on) => useDelayOnMouseEvents = on;

    public void OnPointerDown(PointerEvent e)
    {
        if (e.Button != PointerButton.Left || IsDragging || IsEmpty) return;
        if (GetInParents<GameControllerVexo>() is { } game && !game.IsCanStartDragging()) return;
        if (Inactive && !useDelayOnMouseEvents) return;
        initialDragPointerEventData = e;
        isNoticed = false;
        e.Dragging = true;   // from the first unit on, not only beyond the threshold
        startClickTime = Time.Real;
        if (useDelayOnMouseEvents) tapWait = Run(TellPickUpLater());
        else TellPickUp();
        PickUp();
    }

    public void OnDrag(PointerEvent e)
    {
        if (e != initialDragPointerEventData || IsEmpty) return;
        if (tapWait is not null)
        {
            if (!IsCarried(e)) return;
            TellPickUp();
        }
        dragLerpTarget = GetDragPosition(e.Position);
        if (dragLerpTween is not { IsActive: true }) Rectangle.AnchoredPosition = dragLerpTarget;
        else if (Rectangle.AnchoredPosition.Y >= dragCancelDistanceY) dragLerpTween.Complete();
        TellDragging();
    }

    /// <summary>A figure that is carried off quickly lands where the pointer is, not where its pick-up got to.</summary>
    public void OnPointerUp(PointerEvent e)
    {
        if (e != initialDragPointerEventData) return;
        WasCarried = IsCarried(e);
        if (WasCarried && tapWait is not null) TellPickUp();
        if (WasCarried && dragLerpTween is { IsActive: true }) dragLerpTween.Complete();
        Release(isTap: useDelayOnMouseEvents && !WasCarried && Time.Real - startClickTime < StartMoveDelay);
    }

    /// <summary>Only a figure in its slot answers; one that lies on the board stays there.</summary>
    public void OnPointerEnter(PointerEvent e)
    {
        if (!IsEmpty && !Inactive && !Pointer.Held && Rectangle.AnchoredPosition == cachedPosition) Notice(true);
    }

    public void OnPointerExit(PointerEvent e) => Notice(false);

    /// <summary>Takes the figure out of the player's hand: it is back in its slot at once, and nothing is placed.</summary>
    /// <returns>False when nobody held it.</returns>
    public bool DropDragging()
    {
        if (!IsDragging) return false;
        StopMoving();
        ResetPosition(recalculate: false);
        TellDragging();   // so that whoever listens sees the release over the slot
        WasCarried = false;
        Release(isTap: false);
        return true;
    }

    /// <summary>The figure glides back into its slot.</summary>
    public void ReturnFigureToFigureBank()
    {
        StopMoving();
        Tweens.MoveAnchored(Rectangle, cachedPosition, ReturnSeconds);
        Tweens.Scale(Rectangle, FigureItemStartScale(recalculate: false), ReturnSeconds).OnUpdate(_ => TouchWholeSlot());
        DisableHighlight();
        UpdateShadow(TileShadowState.Down);
    }

    /// <summary>The figure is in its slot at once.</summary>
    public void ResetPosition(bool recalculate)
    {
        isNoticed = false;
        Rectangle.AnchoredPosition = cachedPosition;
        Rectangle.LocalScale = new(FigureItemStartScale(recalculate));
        TouchWholeSlot();
    }

    /// <summary>The figure lies on the board and stays a figure.</summary>
    public void SetOnGridState()
    {
        UpdateShadow(TileShadowState.PlaceInGrid);
        var size = FigureItem!.GetSizeByCurrentRotation();
        touchArea.AnchorMin = touchArea.AnchorMax = new(0.5f);
        touchArea.SizeDelta = new Vector2(size.X, size.Y) * Tiles[0].Rectangle.SizeDelta;
    }

    /// <summary>Shows the figure smaller or larger at once, to make room.</summary>
    public void SetFigureSize(float safeAreaSizeMultiplier)
    {
        AdjustSafeAreaMultiplier(safeAreaSizeMultiplier);
        Rectangle.LocalScale = new(CalculateFigureScale(safeAreaSizeMultiplier));
        TouchWholeSlot();
    }

    /// <summary>Counts from the next time on that the slot works out its size.</summary>
    public void AdjustSafeAreaMultiplier(float multiplier) => safeAreaMultiplier = multiplier;

    public float CalculateFigureScale(float multiplier)
    {
        if (IsSingleTilePowerUp) return multiplier * singleTilePowerUpSize;
        var size = FigureItem?.GetSizeByCurrentRotation() ?? default;
        return multiplier * (overlapsWithOtherObjects && Math.Max(size.X, size.Y) >= LargeFigure ? CrowdedRestScale : RestScale);
    }

    protected override void OnAppPause(bool paused) => DropDragging();

    /// <summary>The press that brings the window to the front may come before the news of its focus.</summary>
    protected override void OnAppFocus(bool focused)
    {
        if (!focused) DropDragging();
    }

    /// <summary>A slot that is covered or hidden never hears of the release.</summary>
    protected override void OnDisabled()
    {
        if (this.Alive()) DropDragging();
    }

    static bool IsCarried(PointerEvent e) => Vector2.Distance(e.Position, e.PressPosition) >= Pointer.DragThreshold;

    IEnumerator TellPickUpLater()
    {
        yield return Wait.Seconds(StartMoveDelay);
        if (!IsEmpty) TellPickUp();
    }

    void TellPickUp()
    {
        StopWaiting();
        DraggingChange?.Invoke(this, true);
    }

    void PickUp()
    {
        StopMoving();
        Tweens.Kill(tilesHolder, complete: true);
        UpdateShadow(TileShadowState.Up);
        dragLerpTarget = GetDragPosition(initialDragPointerEventData!.Position);
        dragLerpTween = Tweens.After(this, PickUpSeconds).Unscaled().OnUpdate(MoveToPointer).OnComplete(TellDragging);
        MoveToPointer(Time.UnscaledDelta / PickUpSeconds);
    }

    void StopWaiting()
    {
        Stop(tapWait);
        tapWait = null;
    }

    void TellDragging()
    {
        if (!IsEmpty) Dragging?.Invoke(this);
    }

    void Release(bool isTap)
    {
        StopWaiting();
        initialDragPointerEventData = null;
        StopMoving();
        if (IsEmpty) return;
        if (isTap)
        {
            PointerClicked?.Invoke(this);
            ReturnFigureToFigureBank();
            return;
        }
        PointerUp?.Invoke(this);
        DraggingChange?.Invoke(this, false);
    }

    /// <summary>Rises a little below the pointer, as something that can be taken, and lies down again.</summary>
    void Notice(bool on)
    {
        if (isNoticed == on || IsDragging) return;
        isNoticed = on;
        Tweens.Kill(Rectangle);
        Tweens.MoveAnchored(Rectangle, cachedPosition + new Vector2(0, on ? NoticedLift : 0), NoticeSeconds);
        Tweens.Scale(Rectangle, FigureItemStartScale(recalculate: false) * (on ? NoticedScale : 1), NoticeSeconds)
            .OnUpdate(_ => TouchWholeSlot());
    }

    /// <summary>Says that it fits nowhere.</summary>
    public void Shake()
    {
        Tweens.Kill(tilesHolder, complete: true);
        Tweens.Value(tilesHolder, () => Rectangle.RotationZ, z => Rectangle.RotationZ = z, ShakeDegrees, ShakeSeconds).From(0).Ease(shake);
    }

    void StopMoving()
    {
        dragLerpTween?.Kill();
        Tweens.Kill(Rectangle);
    }

    void MoveToPointer(Tween pickUp) => MoveToPointer(pickUp.Fraction);

    void MoveToPointer(float part)
    {
        Rectangle.AnchoredPosition = Vector2.Lerp(Rectangle.AnchoredPosition, dragLerpTarget, part);
        Rectangle.LocalScale = Vector3.Lerp(Rectangle.LocalScale, Vector3.One, part);
    }

    /// <summary>
    /// Above the pointer, between the height of the slot and the top of the board's area. It waits as a whole at the edge for a pointer
    /// that leaves the picture: beside that it would not be seen.
    /// </summary>
    Vector2 GetDragPosition(Vector2 pixel)
    {
        var slot = Rectangle.Parent!;
        slot.ScreenToLocal(pixel, Camera.Main, out var pointer);
        slot.ScreenToLocal(Vector2.Zero, Camera.Main, out var lowerLeft);
        slot.ScreenToLocal(new(Screen.Width, Screen.Height), Camera.Main, out var upperRight);
        pointer = Vector2.Clamp(pointer, lowerLeft, upperRight);
        var lowest = PlaceInFigure(tileWithMinimumCoordinateY!).Y;
        var half = Tiles[0].Rectangle.SizeDelta.X / 2 - PlaceInFigure(tileWithMinimumCoordinateX!).X;
        var top = GetInParents<GameScreen>() is { } screen ? slot.ToLocal(screen.MiddleContainerTopInWorldSpace).Y : float.MaxValue;
        return new(
            Maths.Clamp(pointer.X, lowerLeft.X + half, upperRight.X - half),
            Maths.Clamp(pointer.Y + VerticalOffset - lowest, 0, top + lowest));
    }

    /// <summary>From the figure's middle, as it is turned now.</summary>
    Vector2 PlaceInFigure(BaseTile tile) => Vector2.Transform(tile.Rectangle.AnchoredPosition, tilesHolder.LocalRotation);

    /// <summary>The scale at rest, worked out for every figure once and when it is asked for.</summary>
    float FigureItemStartScale(bool recalculate)
    {
        if (recalculate || startScaleForFigure.Figure != FigureItem)
            startScaleForFigure = (FigureItem, CalculateFigureScale(safeAreaMultiplier));
        return startScaleForFigure.Scale;
    }

    /// <summary>A figure that is not in its slot takes the new size when it comes back.</summary>
    void FitBesideOthers()
    {
        overlapsWithOtherObjects = !overlapsWithOtherObjects;
        var scale = FigureItemStartScale(recalculate: true);
        if (IsDragging || Rectangle.AnchoredPosition != cachedPosition) return;
        Rectangle.LocalScale = new(scale);
        TouchWholeSlot();
    }

    bool ReachesIntoOthers()
    {
        if (DontOverlapWithRects.Count == 0) return false;
        var own = SlotArea();
        foreach (var other in DontOverlapWithRects)
            if (other.Object.ActiveInHierarchy && other.WorldArea().Overlaps(own)) return true;
        return false;
    }

    /// <summary>The slot's place in the world, however large the figure and its container are just now.</summary>
    Area SlotArea()
    {
        var container = Rectangle.Parent!;
        var (around, at, size) = (container.Parent!, container.LocalPosition, container.Local);
        var from = around.ToWorld(at + new Vector3(size.X, size.Y, 0));
        var to = around.ToWorld(at + new Vector3(size.X + size.Width, size.Y + size.Height, 0));
        return new(from.X, from.Y, to.X - from.X, to.Y - from.Y);
    }

    /// <summary>Whatever the scale of the figure; to be called with each change of it.</summary>
    void TouchWholeSlot()
    {
        var beside = (1 / Rectangle.LocalScale.X - 1) / 2;
        touchArea.AnchorMin = new(-beside);
        touchArea.AnchorMax = new(1 + beside);
        touchArea.SizeDelta = Vector2.Zero;
    }
}
