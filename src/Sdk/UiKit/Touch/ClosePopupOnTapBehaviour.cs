using System.Numerics;

/// <summary>A tap on its object, or on anything there that takes no presses itself, closes the screen as the back key does.</summary>
public sealed class ClosePopupOnTapBehaviour : Component, IPointerDown, IPointerUp
{
    /// <summary>So that the tap that opened the screen does not close it again.</summary>
    public float secondsToUnlockInput = 0.25f;

    double created;

    protected override void OnCreated() => created = Time.RealExact;

    /// <summary>Empty, but needed: only an object that takes the press is told of its end.</summary>
    void IPointerDown.OnPointerDown(PointerEvent e) { }

    void IPointerUp.OnPointerUp(PointerEvent e)
    {
        var isDragged = Vector2.Distance(e.PressPosition, e.Position) >= Pointer.DragThreshold;
        if (!isDragged && Time.RealExact - created >= secondsToUnlockInput) GetInParents<UIScreenWithoutIntent>()?.OnAndroidBackPressed();
    }
}
