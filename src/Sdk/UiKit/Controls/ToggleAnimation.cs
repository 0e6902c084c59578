namespace Corvantis.UI;

/// <summary>Animates a toggle when it is switched, enabled or disabled.</summary>
[Requires(typeof(CorvantisToggle))]
public sealed class ToggleAnimation : BaseControlAnimation
{
    /// <summary>
    /// The time between the end of the on or off clip and the start of the enabled or disabled clip, in seconds.
    /// </summary>
    const float Pause = 0.1f;

    CorvantisToggle toggle = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        toggle = Get<CorvantisToggle>()!;
        toggle.onToggled += OnToggled;
        toggle.onSetInteractable += OnSetInteractable;
    }

    protected override void SetupInitialState()
    {
        PoseAtEndOf(ClipOf(toggle.IsOn));
        PoseAtEndOf(toggle.IsInteractable() ? enabledAnimation : disabledAnimation);
    }

    Clip? ClipOf(bool on) => on ? activeStateAnimation : normalStateAnimation;

    void OnToggled(bool on) => PlayClip(ClipOf(on));

    void OnSetInteractable(bool interactable)
    {
        var clipLength = ClipOf(toggle.IsOn)?.Length ?? 0;
        ShowInteractable(toggle, after: clipLength + Pause);
    }
}
