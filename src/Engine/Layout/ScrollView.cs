using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Scrolls its content within a viewport by dragging, inertia and the mouse wheel.</summary>
// Runs late, so that Changed also reports scrolling caused by other components in the same frame.
[FrameOrder(10_000)]
public class ScrollView : Component, IBeginDrag, IDrag, IEndDrag, IWheel, IPressObserver
{
    /// <summary>The fraction of the speed that is left after one second of inertia.</summary>
    const float Glide = 0.135f;
    /// <summary>Inertia ends below this speed, in units per second.</summary>
    const float MinSpeed = 20;
    /// <summary>Content that is longer than the viewport by no more than this does not scroll.</summary>
    const float MinOverflow = 0.01f;

    const float WheelStep = 120;
    // How fast the content catches up with the wheel, and the remaining distance at which it snaps into place.
    const float WheelCatchUpRate = 18;
    const float WheelSnapDistance = 0.5f;

    /// <summary>The rectangle that is scrolled. It must be a child of the viewport.</summary>
    public Rectangle? Content;
    /// <summary>The visible area that the content scrolls in. If null, the content's parent is used.</summary>
    public Rectangle? Viewport;
    public readonly WiredEvent<Vector2> Changed = new();

    bool dragging;
    Vector2 pointerAtGrab;
    Vector2 contentAtGrab;
    /// <summary>The position of the content in the previous frame.</summary>
    Vector2 contentBefore;

    /// <summary>How far the content still has to move to catch up with the wheel.</summary>
    Vector2 wheelDistance;
    /// <summary>The distance that rounding to whole pixels has left over for the next movement.</summary>
    Vector2 pixelRemainder;

    Vector2 viewSizeBefore;
    Vector2 contentSizeBefore;
    Vector2 reportedPosition;

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    /// <summary>Whether the content keeps moving after a drag.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>
    /// The speed at which dragging or inertia moves the content, in units per second. Setting it also cancels any
    /// scrolling by the wheel.
    /// </summary>
    public Vector2 Velocity
    {
        get;
        set
        {
            field = value;
            wheelDistance = Vector2.Zero;
        }
    }

    /// <summary>
    /// The scroll position, from (0, 0) at the lower left end to (1, 1) at the upper right end. It lies outside this
    /// range if something has moved the content past its ends. X is 0 if the content is not wider than the viewport,
    /// and Y is 1 if it is not higher.
    /// </summary>
    public Vector2 NormalizedPosition
    {
        get => new(Position(Axis.Horizontal), Position(Axis.Vertical));
        set
        {
            MoveTo(Axis.Horizontal, value.X);
            MoveTo(Axis.Vertical, value.Y);
        }
    }

    public float VerticalPosition { get => Position(Axis.Vertical); set => MoveTo(Axis.Vertical, value); }

    /// <summary>
    /// Scrolls to a <see cref="VerticalPosition"/>. The distance is rounded to whole pixels, to keep the content sharp
    /// during an animation.
    /// </summary>
    public void ScrollToWholePixel(float position)
    {
        if (!HasContent || Overflow(Axis.Vertical) <= MinOverflow) return;

        pixelRemainder.Y = 0;
        Shift(Axis.Vertical, ScrolledBy(Axis.Vertical) - position * Overflow(Axis.Vertical));
    }

    /// <summary>Scrolls just far enough to show an item.</summary>
    public void ScrollIntoView(Rectangle item)
    {
        if (!HasContent) return;

        var area = item.WorldArea();
        var view = View.WorldArea();
        var x = Horizontal ? Overhang(area.X, area.Width, view.X, view.Width) : 0;
        var y = Vertical ? Overhang(area.Y, area.Height, view.Y, view.Height) : 0;
        Content.WorldPosition -= new Vector3(x, y, 0);
    }

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (!HasContent || e.Button != PointerButton.Left) return;
        if (!View.ScreenToLocal(e.Position, out pointerAtGrab)) return;

        dragging = true;
        contentAtGrab = Content.AnchoredPosition;
        contentBefore = contentAtGrab;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!dragging || !HasContent || !View.ScreenToLocal(e.Position, out var pointer)) return;

        pixelRemainder = Vector2.Zero;
        var target = contentAtGrab + pointer - pointerAtGrab;
        MoveBy(target - Content.AnchoredPosition);
    }

    public virtual void OnEndDrag(PointerEvent e) => dragging = false;

    public virtual void OnWheel(PointerEvent e)
    {
        // If the content only scrolls horizontally, an ordinary wheel scrolls it too.
        var isTurned = Horizontal && !Vertical && e.Wheel.X == 0;
        var wheel = isTurned ? new(-e.Wheel.Y, 0) : e.Wheel;
        var newDistance = wheelDistance - wheel * WheelStep;

        Velocity = Vector2.Zero;   // this also resets the distance
        wheelDistance = newDistance;
    }

    /// <summary>Stops inertia and scrolling by the wheel.</summary>
    void IPressObserver.OnPressBegan(PointerEvent e) => Velocity = Vector2.Zero;
    void IPressObserver.OnPressEnded(PointerEvent e) { }

    protected internal override void OnEnabled()
    {
        if (HasContent) reportedPosition = NormalizedPosition;
    }

    protected internal override void OnDisabled()
    {
        dragging = false;
        Velocity = Vector2.Zero;
    }

    protected internal override void OnLateFrame()
    {
        if (!HasContent) return;

        if (dragging) MeasureVelocity(Time.UnscaledDelta);
        else if (wheelDistance != Vector2.Zero) ApplyWheel(Time.UnscaledDelta);
        else if (Velocity != Vector2.Zero) ApplyInertia(Time.UnscaledDelta);
        contentBefore = Content.AnchoredPosition;
        ClampAfterResize();

        var position = NormalizedPosition;
        if (Maths.IsClose(position.X, reportedPosition.X) && Maths.IsClose(position.Y, reportedPosition.Y)) return;

        reportedPosition = position;
        Changed.Invoke(position);
    }

    protected internal override void CopyFrom(Component source)
    {
        var other = (ScrollView)source;
        Horizontal = other.Horizontal;
        Vertical = other.Vertical;
        Inertia = other.Inertia;
    }

    [MemberNotNullWhen(true, nameof(Content))]
    bool HasContent => Content is not null && Content.Object.Alive();

    Rectangle View => Viewport ?? Content!.Parent ?? Rectangle;

    /// <summary>
    /// Returns how far an item extends beyond the end of the view or, as a negative distance, beyond its start.
    /// </summary>
    static float Overhang(float start, float length, float viewStart, float viewLength)
    {
        var isBeyondEnd = start + length > viewStart + viewLength;
        return isBeyondEnd ? start + length - viewStart - viewLength : Math.Min(start - viewStart, 0);
    }

    void MeasureVelocity(float seconds)
    {
        if (seconds <= 0) return;

        var currentVelocity = (Content!.AnchoredPosition - contentBefore) / seconds;
        Velocity = Vector2.Lerp(Velocity, currentVelocity, Math.Min(seconds * 30, 1));
    }

    void ApplyInertia(float seconds)
    {
        var speed = Inertia ? Velocity * MathF.Pow(Glide, seconds) : Vector2.Zero;
        var isFree = MoveBy(speed * seconds);
        Velocity = new(
            !isFree.X || Math.Abs(speed.X) < MinSpeed ? 0 : speed.X,
            !isFree.Y || Math.Abs(speed.Y) < MinSpeed ? 0 : speed.Y);
    }

    void ApplyWheel(float seconds)
    {
        var isClose = wheelDistance.Length() < WheelSnapDistance;
        var step = isClose ? wheelDistance : wheelDistance * (1 - MathF.Exp(-WheelCatchUpRate * seconds));
        var isFree = MoveBy(step);
        wheelDistance = new(
            isFree.X ? wheelDistance.X - step.X : 0,
            isFree.Y ? wheelDistance.Y - step.Y : 0);
    }

    /// <summary>Clamps the scroll position after the content or the viewport has been resized.</summary>
    void ClampAfterResize()
    {
        var viewSize = View.Size;
        var contentSize = Content!.Size;
        if (viewSize == viewSizeBefore && contentSize == contentSizeBefore) return;

        var isFirstTime = contentSizeBefore == Vector2.Zero;
        viewSizeBefore = viewSize;
        contentSizeBefore = contentSize;
        if (isFirstTime) return;

        if (Horizontal) Shift(Axis.Horizontal, 0);
        if (Vertical) Shift(Axis.Vertical, 0);
    }

    /// <returns>
    /// For each axis, false if the content cannot scroll or one of its ends has cut the movement short.
    /// </returns>
    (bool X, bool Y) MoveBy(Vector2 distance) => (
        Horizontal && Overflow(Axis.Horizontal) > MinOverflow && Shift(Axis.Horizontal, distance.X),
        Vertical && Overflow(Axis.Vertical) > MinOverflow && Shift(Axis.Vertical, distance.Y));

    /// <summary>
    /// Scrolls along one axis, but not past the ends of the content. The distance is rounded to whole pixels, so that
    /// the content stays sharp. The remainder is kept, so that slow movements add up.
    /// </summary>
    /// <returns>False if an end of the content has cut the movement short.</returns>
    bool Shift(Axis axis, float distance)
    {
        var i = (int)axis;
        var pixelsPerUnit = (Content!.Parent?.WorldScale[i] ?? 1) * Screen.Height / Screen.WorldHeight;
        var rounded = pixelsPerUnit > 0
            ? MathF.Round((distance + pixelRemainder[i]) * pixelsPerUnit) / pixelsPerUnit
            : distance;
        pixelRemainder[i] += distance - rounded;

        var overflow = Overflow(axis);
        var scrolled = ScrolledBy(axis);
        var wanted = scrolled - rounded;
        var possible = Maths.Clamp(wanted, Math.Min(overflow, 0), Math.Max(overflow, 0));
        Move(axis, scrolled - possible);
        return possible == wanted;
    }

    void Move(Axis axis, float distance)
    {
        var at = Content!.AnchoredPosition;
        at[(int)axis] += distance;
        Content.AnchoredPosition = at;
    }

    float Position(Axis axis) =>
        HasContent && Overflow(axis) > MinOverflow ? ScrolledBy(axis) / Overflow(axis) : (int)axis;

    void MoveTo(Axis axis, float position)
    {
        if (HasContent && Overflow(axis) > MinOverflow && float.IsFinite(position))
        {
            Move(axis, ScrolledBy(axis) - position * Overflow(axis));
        }
    }

    /// <summary>Returns how much longer the content is than the viewport.</summary>
    float Overflow(Axis axis) => Length(axis) - View.Size[(int)axis];

    /// <summary>Returns how far the content extends beyond the left or lower edge of the viewport.</summary>
    float ScrolledBy(Axis axis)
    {
        var i = (int)axis;
        return Content!.Pivot[i] * Length(axis) - Content.LocalPosition[i] - View.Pivot[i] * View.Size[i];
    }

    float Length(Axis axis) => Content!.Size[(int)axis] * Content.LocalScale[(int)axis];
}
