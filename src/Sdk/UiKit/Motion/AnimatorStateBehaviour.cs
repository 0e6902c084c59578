namespace Corvantis.TechArt;

/// <summary>
/// Raises events with the hash of the state's name when an animator enters or exits the state this is attached to.
/// </summary>
public sealed class AnimatorStateBehaviour : StateBehaviour
{
    public event Action<int>? OnStateEntered;
    public event Action<int>? OnStateExited;

    public override void OnEnter(Animator a, int state) => OnStateEntered?.Invoke(state);
    public override void OnExit(Animator a, int state) => OnStateExited?.Invoke(state);
}
