/// <summary>Lets a clip call an action that code has set.</summary>
public sealed class AnimationEventHelper : Component
{
    public Action? eventAction;

    public void Init(Action action) => eventAction = action;

    /// <summary>For clips. A failure does not reach the animation.</summary>
    public void OnAnimationEvent()
    {
        try { eventAction?.Invoke(); }
        catch (Exception e) { Log.Error($"{e} on {Name}"); }
    }
}
