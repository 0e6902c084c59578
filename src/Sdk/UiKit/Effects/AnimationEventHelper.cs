/// <summary>Lets an animation clip call an action that is set by code.</summary>
public sealed class AnimationEventHelper : Component
{
    public Action? eventAction;

    public void Init(Action action) => eventAction = action;

    /// <summary>Called by clips. Exceptions are logged, so that they do not interrupt the animation.</summary>
    public void OnAnimationEvent()
    {
        try { eventAction?.Invoke(); }
        catch (Exception e) { Log.Error($"{e} on {Name}"); }
    }
}
