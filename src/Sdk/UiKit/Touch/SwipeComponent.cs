using System.Numerics;

/// <summary>
/// Raises an event for horizontal swipes across its object. For an area that can also be scrolled, put this component
/// on the same object as the scroll view.
/// </summary>
public sealed class SwipeComponent : Component, IPointerDown, IPointerUp
{
    public enum SwipeType : byte { right, left }

    /// <summary>The minimum length of a swipe is the screen width divided by this value.</summary>
    public float widthPercent = 15;
    public readonly WiredEvent<SwipeType> onSwipe = new();

    Vector2 firstPosition;
    int? activePointerId;

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        if (activePointerId is not null) return;

        activePointerId = e.Id;
        firstPosition = e.Position;
    }

    void IPointerUp.OnPointerUp(PointerEvent e)
    {
        if (activePointerId != e.Id) return;

        activePointerId = null;
        var movement = e.Position - firstPosition;
        var isHorizontal = MathF.Abs(movement.X) > MathF.Abs(movement.Y);
        var isLongEnough = MathF.Abs(movement.X) > Screen.Width / widthPercent;
        if (isHorizontal && isLongEnough) onSwipe.Invoke(movement.X > 0 ? SwipeType.right : SwipeType.left);
    }

    protected override void OnDisabled() => activePointerId = null;
}
