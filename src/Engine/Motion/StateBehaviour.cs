namespace Zorvane.Engine;

/// <summary>
/// Base class for code that runs when an animator enters or leaves a state. Each animator creates its own instance.
/// </summary>
public abstract class StateBehaviour
{
    /// <summary>Called when the state has been entered. <paramref name="state"/> is the hash of its name.</summary>
    public virtual void OnEnter(Animator a, int state) { }
    public virtual void OnExit(Animator a, int state) { }
}
