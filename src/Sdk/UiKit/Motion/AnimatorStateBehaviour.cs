namespace Corvantis.TechArt;

/// <summary>Reports when an animator enters and leaves the state that it sits on, with the hash of the state's name.</summary>
public sealed class AnimatorStateBehaviour : StateBehaviour
{
    public event Action<int>? OnStateEntered, OnStateExited;

    public override void OnEnter(Animator a, int state) => OnStateEntered?.Invoke(state);
    public override void OnExit(Animator a, int state) => OnStateExited?.Invoke(state);
}
