using System.Collections;

namespace Corvantis.UI;

/// <summary>Shows what a control does by four clips. Where one is missing, nothing moves.</summary>
[Requires(typeof(ClipPlayer))]
public abstract class BaseControlAnimation : Component
{
    /// <summary>A toggle that is on, a button that is pressed.</summary>
    public Clip? activeStateAnimation;
    /// <summary>A toggle that is off, a button at rest.</summary>
    public Clip? normalStateAnimation;
    /// <summary>From either of these to a control that cannot be used, and back.</summary>
    public Clip? disabledAnimation, enabledAnimation;

    ClipPlayer animationComponent = null!;
    bool initialized;

    /// <summary>Poses the control for its present state without moving it.</summary>
    protected abstract void SetupInitialState();

    protected override void OnCreated()
    {
        animationComponent = Get<ClipPlayer>()!;
        foreach (var clip in (ReadOnlySpan<Clip?>)[activeStateAnimation, normalStateAnimation, disabledAnimation, enabledAnimation])
            if (clip is not null) animationComponent.Knowing(clip);
    }

    protected override void OnEnabled() => SetupInitialState();

    /// <summary>Poses the control once more, since code may have changed its state after making it.</summary>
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

    /// <summary>Shows a point of a clip instead of what plays.</summary>
    protected void SampleAnimation(string clipName, float normalizedTime)
    {
        animationComponent.Stop();
        var state = animationComponent.State(clipName)!;
        (state.Weight, state.NormalizedTime, state.Enabled) = (1, normalizedTime, true);
        animationComponent.Sample();
        state.Enabled = false;
    }

    /// <summary>Shows whether the control can be used, once the clip of its last press or turn is over.</summary>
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
