namespace Corvantis.TechArt;

/// <summary>Passes on, while enabled, what the <see cref="AnimatorStateBehaviour"/>s of an animator report.</summary>
[Requires(typeof(Animator))]
public sealed class AnimatorEventEmitter : Component
{
    /// <summary>The one on the same object when empty.</summary>
    public Animator? animator;

    IReadOnlyList<AnimatorStateBehaviour> stateBehaviours = [];

    public event Action<int>? OnStateEntered, OnStateExited;

    public Animator Animator => animator ??= Get<Animator>()!;

    protected override void OnEnabled()
    {
        stateBehaviours = Animator.Behaviours<AnimatorStateBehaviour>();
        foreach (var behaviour in stateBehaviours)
        {
            behaviour.OnStateEntered += TellEntered;
            behaviour.OnStateExited += TellExited;
        }
    }

    protected override void OnDisabled()
    {
        foreach (var behaviour in stateBehaviours)
        {
            behaviour.OnStateEntered -= TellEntered;
            behaviour.OnStateExited -= TellExited;
        }
    }

    void TellEntered(int state) => OnStateEntered?.Invoke(state);
    void TellExited(int state) => OnStateExited?.Invoke(state);
}
