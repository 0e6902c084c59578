using System.Numerics;

/// <summary>
/// Makes taps on the object act like the back key, which usually closes the screen. This includes taps on descendants
/// that do not handle presses themselves.
/// </summary>
public sealed class ClosePopupOnTapBehaviour : Component, IPointerDown, IPointerUp
{
    /// <summary>How long taps are ignored after the object has been created, in seconds.</summary>
    public float secondsToUnlockInput = 0.25f;

    double created;

    protected override void OnCreated() => created = Time.RealExact;

    /// <summary>Intentionally empty: only an object that handles the press is notified of the release.</summary>
    void IPointerDown.OnPointerDown(PointerEvent e) { }

    void IPointerUp.OnPointerUp(PointerEvent e)
    {
        var isDragged = Vector2.Distance(e.PressPosition, e.Position) >= Pointer.DragThreshold;
        var isLocked = Time.RealExact - created < secondsToUnlockInput;
        if (!isDragged && !isLocked) GetInParents<UIScreenWithoutIntent>()?.OnAndroidBackPressed();
    }
}
