using System.Collections;

namespace Corvantis.UI;

/// <summary>Animates a control with up to four clips. Changes without a clip are not animated.</summary>
[Requires(typeof(ClipPlayer))]
public abstract class BaseControlAnimation : Component
{
    /// <summary>Played when a toggle is switched on or a button is pressed.</summary>
    public Clip? activeStateAnimation;
    /// <summary>Played when a toggle is switched off or a button is released.</summary>
    public Clip? normalStateAnimation;
    /// <summary>Played when the control becomes non-interactable or interactable.</summary>
    public Clip? disabledAnimation, enabledAnimation;

    ClipPlayer animationComponent = null!;
    bool initialized;

    /// <summary>Shows the control's current state without animating it.</summary>
    protected abstract void SetupInitialState();

    protected override void OnCreated()
    {
        animationComponent = Get<ClipPlayer>()!;
        foreach (var clip in (ReadOnlySpan<Clip?>)[activeStateAnimation, normalStateAnimation, disabledAnimation, enabledAnimation])
            if (clip is not null) animationComponent.WithClip(clip);
    }

    protected override void OnEnabled() => SetupInitialState();

    /// <summary>Shows the state again, because code may have changed it after creating the control.</summary>
    protected override void OnFirstFrame()
    {
        SetupInitialState();
        initialized = true;
    }

    protected void PlayClip(Clip? clip)
    {
        if (clip is not null) animationComponent.Play(clip.Name);
    }

    protected void PoseAtEndOf(Clip? clip)
    {
        if (clip is not null) SampleAnimation(clip.Name, 1);
    }

    /// <summary>Stops the current animation and shows a single point of a clip.</summary>
    protected void SampleAnimation(string clipName, float normalizedTime)
    {
        animationComponent.Stop();
        var state = animationComponent.State(clipName)!;
        (state.Weight, state.NormalizedTime, state.Enabled) = (1, normalizedTime, true);
        animationComponent.Sample();
        state.Enabled = false;
    }

    /// <summary>Plays the enabled or disabled clip after a delay, so that the clip of the last press or switch can finish.</summary>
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
