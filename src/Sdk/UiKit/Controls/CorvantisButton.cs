namespace Corvantis.UI;

/// <summary>A button that tells each step of a press, so that others can animate it.</summary>
public class CorvantisButton : Button
{
    bool previouslyEnabled, pressed;

    /// <summary>The button can be used from now on, or no longer.</summary>
    public event Action<bool>? onSetInteractable;
    /// <summary>The pointer slid off the pressed button, or came back.</summary>
    public event Action<bool>? onFingerMoveOutWhilePressed;
    public event Action? onPointerUp, onPointerDown;
    /// <summary>The press was lost: the button was switched off or the window left.</summary>
    public event Action? onClearState;

    /// <summary>The pointer has slid off during this press.</summary>
    public bool FingerMovedOutWhilePressed { get; set; }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (e.Button is not PointerButton.Left) return;
        onPointerDown?.Invoke();
        pressed = true;
    }

    public override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);
        if (e.Button is not PointerButton.Left) return;
        onPointerUp?.Invoke();
        pressed = FingerMovedOutWhilePressed = false;
    }

    protected override void OnStateChanged(ControlState state, bool instant)
    {
        base.OnStateChanged(state, instant);
        var enabled = state is not ControlState.Disabled;
        if (!enabled || !previouslyEnabled)
        {
            previouslyEnabled = enabled;
            onSetInteractable?.Invoke(enabled);
        }
        if (!pressed || state is not (ControlState.Highlighted or ControlState.Pressed)) return;
        var movedOut = state is ControlState.Highlighted;
        if (movedOut && FingerMovedOutWhilePressed) return;
        onFingerMoveOutWhilePressed?.Invoke(movedOut);
        FingerMovedOutWhilePressed = movedOut;
    }

    protected override void OnStateCleared()
    {
        base.OnStateCleared();
        pressed = FingerMovedOutWhilePressed = false;
        onClearState?.Invoke();
    }
}
