namespace Zorvane.Engine;

/// <summary>Hears when an animator enters and leaves a state. Each animator has its own.</summary>
public abstract class StateBehaviour
{
    /// <summary><paramref name="state"/> is the hash of the state's name.</summary>
    public virtual void OnEnter(Animator a, int state) { }
    public virtual void OnExit(Animator a, int state) { }
}
