namespace Corvantis.UI;

/// <summary>A button that raises an event for each step of a press, so that other components can animate it.</summary>
public class CorvantisButton : Button
{
    bool wasInteractable;

    /// <summary>
    /// Raised when the button becomes interactable (true) or non-interactable (false). May also be raised without a
    /// change, when the component is enabled.
    /// </summary>
    public event Action<bool>? onSetInteractable;
    /// <summary>Raised when the pointer leaves the pressed button (true) or returns to it (false).</summary>
    public event Action<bool>? onFingerMoveOutWhilePressed;
    public event Action? onPointerUp;
    public event Action? onPointerDown;
    /// <summary>Raised when the component is disabled, or when a press on it is cancelled.</summary>
    public event Action? onClearState;

    /// <summary>Whether the pointer is currently outside the pressed button.</summary>
    public bool FingerMovedOutWhilePressed { get; set; }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (e.Button == PointerButton.Left) onPointerDown?.Invoke();
    }

    public override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);
        if (e.Button != PointerButton.Left) return;

        onPointerUp?.Invoke();
        FingerMovedOutWhilePressed = false;
    }

    protected override void OnStateChanged(ControlState state, bool instant)
    {
        base.OnStateChanged(state, instant);

        var isInteractable = state != ControlState.Disabled;
        if (!isInteractable || !wasInteractable)
        {
            wasInteractable = isInteractable;
            onSetInteractable?.Invoke(isInteractable);
        }

        if (isInteractable && IsHeld) UpdateFingerPosition(state);
    }

    protected override void OnStateCleared()
    {
        base.OnStateCleared();
        FingerMovedOutWhilePressed = false;
        onClearState?.Invoke();
    }

    void UpdateFingerPosition(ControlState state)
    {
        // While a button is held, it is only highlighted if the pointer is outside it.
        var movedOut = state == ControlState.Highlighted;
        if (movedOut == FingerMovedOutWhilePressed) return;

        onFingerMoveOutWhilePressed?.Invoke(movedOut);
        FingerMovedOutWhilePressed = movedOut;
    }
}
