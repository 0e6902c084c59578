namespace Corvantis.UI;

/// <summary>A toggle that tells what it should look like, so that others can animate it.</summary>
public class CorvantisToggle : Toggle
{
    bool previouslyEnabled;

    /// <summary>The toggle can be used from now on, or no longer.</summary>
    public event Action<bool>? onSetInteractable;
    /// <summary>Was turned, also silently.</summary>
    public event Action<bool>? onTurned;

    public override void SetSilently(bool on)
    {
        base.SetSilently(on);
        onTurned?.Invoke(on);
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
