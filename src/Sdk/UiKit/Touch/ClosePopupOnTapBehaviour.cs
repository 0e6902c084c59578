using System.Numerics;

/// <summary>Closes the screen, like the back key, when the player taps the object or a child that does not handle presses itself.</summary>
public sealed class ClosePopupOnTapBehaviour : Component, IPointerDown, IPointerUp
{
    /// <summary>How long taps are ignored at first, so that the tap that opened the screen does not close it again.</summary>
    public float secondsToUnlockInput = 0.25f;

    double created;

    protected override void OnCreated() => created = Time.RealExact;

    /// <summary>Intentionally empty: only an object that handles the press is notified of the release.</summary>
    void IPointerDown.OnPointerDown(PointerEvent e) { }

    void IPointerUp.OnPointerUp(PointerEvent e)
    {
        var isDragged = Vector2.Distance(e.PressPosition, e.Position) >= Pointer.DragThreshold;
        if (!isDragged && Time.RealExact - created >= secondsToUnlockInput) GetInParents<UIScreenWithoutIntent>()?.OnAndroidBackPressed();
    }
}
