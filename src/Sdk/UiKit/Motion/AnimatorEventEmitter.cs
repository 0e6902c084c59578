/*
 * Relays enter and exit events from an animator's state behaviours to this component's own
 * subscribers, passing the state value on unchanged.
 */
namespace Corvantis.TechArt;

/// <summary>While enabled, forwards the events of all <see cref="AnimatorStateBehaviour"/>s of an animator.</summary>
[Requires(typeof(Animator))]
public sealed class AnimatorEventEmitter : Component
{
    /// <summary>Defaults to the animator on this object.</summary>
    public Animator? animator;

    /// <summary>
    /// Kept from OnEnabled so that OnDisabled detaches from the same instances, even if the
    /// animator field was changed in between.
    /// </summary>
    IReadOnlyList<AnimatorStateBehaviour> stateBehaviours = [];

    public event Action<int>? OnStateEntered;
    public event Action<int>? OnStateExited;

    public Animator Animator => animator ??= Get<Animator>()!;

    protected override void OnEnabled()
    {
        // Looked up again on each enabling, so a newly assigned animator takes effect after
        // disabling and enabling.
        stateBehaviours = Animator.Behaviours<AnimatorStateBehaviour>();
        foreach (var behaviour in stateBehaviours)
        {
            behaviour.OnStateEntered += RaiseEntered;
            behaviour.OnStateExited += RaiseExited;
        }
    }

    protected override void OnDisabled()
    {
        foreach (var behaviour in stateBehaviours)
        {
            behaviour.OnStateEntered -= RaiseEntered;
            behaviour.OnStateExited -= RaiseExited;
        }
    }

    void RaiseEntered(int state) => OnStateEntered?.Invoke(state);
    void RaiseExited(int state) => OnStateExited?.Invoke(state);
}
