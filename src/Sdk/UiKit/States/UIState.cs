using System.Collections;

namespace Internal
{
    /// <summary>
    /// The objects that are visible in one state of a view, and the clips for entering and leaving it.
    /// </summary>
    public sealed class UIStateState
    {
        public SceneObject?[] Objects = [];
        public Clip? InAnimation;
        public Clip? OutAnimation;
    }
}

/// <summary>
/// Switches a view between states that are identified by keys:
/// <c>new UIStateBool { { Bool.True, lamp }, { Bool.False, shade } }</c>.
/// </summary>
public class UIState<T> : IEnumerable where T : notnull
{
    const int ClipEndMilliseconds = 10;

    public List<T> keys = [];
    /// <summary>The states, in the order of their <see cref="keys"/>.</summary>
    public List<UIStateState> values = [];

    T? currentKey;
    UIStateState? currentState;
    /// <summary>Increases with each change, so that an animated one can tell when it has been superseded.</summary>
    int changeCount;

    public void Add(T key, params SceneObject?[] objects) => Add(key, new UIStateState { Objects = objects });

    public void Add(T key, UIStateState state)
    {
        keys.Add(key);
        values.Add(state);
    }

    IEnumerator IEnumerable.GetEnumerator() => keys.GetEnumerator();

    /// <summary>
    /// Switches to a state by showing only its objects or, if there is a clip player, by playing the transition clips.
    /// Setting the current key again does nothing. After an unknown key, the view stays as it is.
    /// </summary>
    /// <param name="callback">Called when the switch is complete.</param>
    public void SetState(T key, ClipPlayer? animation = null, Action? callback = null)
    {
        if (currentState is not null && EqualityComparer<T>.Default.Equals(currentKey, key)) return;

        currentKey = key;
        var index = keys.IndexOf(key);
        if (index < 0) return;

        var leaving = currentState?.OutAnimation;
        currentState = values[index];
        changeCount++;
        if (animation.Alive()) StartAnimated(animation, leaving, currentState.InAnimation, callback);
        else SwitchObjects(currentState, callback);
    }

    /// <summary>
    /// Some views call <see cref="SetState"/> every frame. This lambda is in a method of its own, because
    /// <see cref="SetState"/> would otherwise allocate on every call.
    /// </summary>
    void StartAnimated(ClipPlayer player, Clip? leaving, Clip? entering, Action? callback) =>
        TaskExtensions.RunTask(() => SwitchAnimated(player, leaving, entering, callback));

    /// <summary>
    /// Activates the objects of the new state and deactivates those that belong only to other states.
    /// </summary>
    void SwitchObjects(UIStateState newState, Action? callback)
    {
        foreach (var state in values)
        {
            foreach (var item in state.Objects)
            {
                if (item.Alive() && Array.IndexOf(newState.Objects, item) < 0) item.SetActive(false);
            }
        }

        foreach (var item in newState.Objects)
        {
            if (item.Alive()) item.SetActive(true);
        }

        callback?.Invoke();
    }

    async Task SwitchAnimated(ClipPlayer player, Clip? leaving, Clip? entering, Action? callback)
    {
        var thisChange = changeCount;
        if (leaving is not null) await PlayAnimation(player, leaving);
        if (entering is not null && thisChange == changeCount) await PlayAnimation(player, entering);
        callback?.Invoke();
    }

    /// <summary>
    /// Plays a clip and waits until it has certainly ended: for its length, rounded up to whole seconds, and a moment
    /// longer.
    /// </summary>
    static async Task PlayAnimation(ClipPlayer player, Clip clip)
    {
        if (!player.Alive()) return;

        player.Play(clip);
        var seconds = (int)MathF.Ceiling(clip.Length);
        await Time.Delay(seconds * 1000 + ClipEndMilliseconds);
    }
}
