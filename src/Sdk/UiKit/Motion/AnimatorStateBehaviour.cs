namespace Corvantis.TechArt;

/// <summary>Raises events when an animator enters or exits the state it is attached to, with the hash of the state's name.</summary>
public sealed class AnimatorStateBehaviour : StateBehaviour
{
    public event Action<int>? OnStateEntered, OnStateExited;

    public override void OnEnter(Animator a, int state) => OnStateEntered?.Invoke(state);
    public override void OnExit(Animator a, int state) => OnStateExited?.Invoke(state);
}
