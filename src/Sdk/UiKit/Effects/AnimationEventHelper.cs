/// <summary>Lets an animation clip invoke a callback.</summary>
public sealed class AnimationEventHelper : Component
{
    public Action? eventAction;

    public void Init(Action action) => eventAction = action;

    /// <summary>Called by clips. Exceptions are logged with the name of this object.</summary>
    public void OnAnimationEvent()
    {
        try { eventAction?.Invoke(); }
        catch (Exception e) { Log.Error($"{e} on {Name}"); }
    }
}
