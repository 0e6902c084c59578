using System.Collections;

namespace Corvantis.UI;

/// <summary>
/// Animates the state changes of a control. Each change has an optional clip; without one, it is not animated.
/// </summary>
[Requires(typeof(ClipPlayer))]
public abstract class BaseControlAnimation : Component
{
    /// <summary>
    /// Played when a toggle is switched on, or when a button is pressed or the pointer returns to the pressed button.
    /// </summary>
    public Clip? activeStateAnimation;
    /// <summary>
    /// Played when a toggle is switched off, or when a button is released or the pointer leaves the pressed button.
    /// </summary>
    public Clip? normalStateAnimation;
    /// <summary>Played when the control becomes non-interactable.</summary>
    public Clip? disabledAnimation;
    /// <summary>Played when the control becomes interactable.</summary>
    public Clip? enabledAnimation;

    ClipPlayer animationComponent = null!;
    bool initialized;

    /// <summary>Shows the control's current state without animation.</summary>
    protected abstract void SetupInitialState();

    protected override void OnCreated() => animationComponent = Get<ClipPlayer>()!;

    protected override void OnEnabled() => SetupInitialState();

    /// <summary>Refreshes the state, because it may have changed since <see cref="OnEnabled"/>.</summary>
    protected override void OnFirstFrame()
    {
        SetupInitialState();
        initialized = true;
    }

    protected void PlayClip(Clip? clip)
    {
        if (clip is not null) animationComponent.Play(clip);
    }

    /// <summary>Stops the current animation and shows the control as it looks at the end of a clip.</summary>
    protected void PoseAtEndOf(Clip? clip)
    {
        if (clip is not null) animationComponent.ShowPose(clip, normalizedTime: 1);
    }

    /// <summary>
    /// Plays the enabled or disabled clip after a delay, so that the current press or toggle animation can finish
    /// first.
    /// </summary>
    protected void ShowInteractable(Selectable control, float after)
    {
        if (initialized && Object.ActiveInHierarchy) Run(Steps());

        IEnumerator Steps()
        {
            yield return Wait.Seconds(after);
            PlayClip(control.IsInteractable() ? enabledAnimation : disabledAnimation);
        }
    }
}
