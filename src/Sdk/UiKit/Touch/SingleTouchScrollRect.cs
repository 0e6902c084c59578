/// <summary>A scroll view that follows only one finger at a time.</summary>
public sealed class SingleTouchScrollRect : ScrollView
{
    int? pointerId;

    public override void OnBeginDrag(PointerEvent e)
    {
        if (!FollowFirstTouch(e)) return;
        pointerId = e.Id;
        base.OnBeginDrag(e);
    }

    public override void OnDrag(PointerEvent e)
    {
        // Before the first drag, pointerId is null and equals no ID, so nothing is forwarded.
        if (e.Id == pointerId && FollowFirstTouch(e)) base.OnDrag(e);
    }

    public override void OnEndDrag(PointerEvent e)
    {
        if (!FollowFirstTouch(e)) return;
        pointerId = null;
        base.OnEndDrag(e);
    }

    /// <summary>
    /// Also changes the event: the base class then scrolls by the global pointer position. Without
    /// a touch, the event stays unchanged and callers ignore it.
    /// </summary>
    static bool FollowFirstTouch(PointerEvent e)
    {
        if (Pointer.TouchCount == 0) return false;
        e.Position = Pointer.Position;
        return true;
    }
}
