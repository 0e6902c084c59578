namespace Corvantis.UI;

/// <summary>
/// A toggle that raises events when its appearance has to change, so that other components can animate it.
/// </summary>
public class CorvantisToggle : Toggle
{
    bool previouslyEnabled;

    /// <summary>
    /// Raised when the toggle becomes interactable (true) or non-interactable (false). May also be raised without a
    /// change, when the component is enabled.
    /// </summary>
    public event Action<bool>? onSetInteractable;
    /// <summary>Raised with the state when the toggle is switched, and after every <see cref="SetSilently"/>.</summary>
    public event Action<bool>? onToggled;

    public override void SetSilently(bool on)
    {
        base.SetSilently(on);
        onToggled?.Invoke(on);
    }

    protected override void OnStateChanged(ControlState state, bool instant)
    {
        base.OnStateChanged(state, instant);

        var enabled = state is not ControlState.Disabled;
        if (enabled && previouslyEnabled) return;

        previouslyEnabled = enabled;
        onSetInteractable?.Invoke(enabled);
    }
}
