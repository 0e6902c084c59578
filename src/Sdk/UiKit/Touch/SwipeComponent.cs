using System.Numerics;

/// <summary>
/// Tells of swipes to the left and to the right across its object. A scroll view that is to scroll as well belongs on the same object.
/// </summary>
public sealed class SwipeComponent : Component, IPointerDown, IPointerUp
{
    public enum SwipeType : byte { right, left }

    /// <summary>A swipe is longer than the screen's width divided by this.</summary>
    public float widthPercent = 15;
    public readonly WiredEvent<SwipeType> onSwipe = new();

    Vector2 firstPosition;
    int? activePointerId;

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        if (activePointerId is null) (activePointerId, firstPosition) = (e.Id, e.Position);
    }

    void IPointerUp.OnPointerUp(PointerEvent e)
    {
        if (activePointerId != e.Id) return;
        activePointerId = null;
        var way = e.Position - firstPosition;
        if (MathF.Abs(way.X) > MathF.Abs(way.Y) && MathF.Abs(way.X) > Screen.Width / widthPercent)
            onSwipe.Invoke(way.X > 0 ? SwipeType.right : SwipeType.left);
    }

    protected override void OnDisabled() => activePointerId = null;
}
