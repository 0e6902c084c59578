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

    sealed class AnimationProcess
    {
        public bool IsActive;
    }

    public List<T> keys = [];
    public List<UIStateState> values = [];

    T? currentKey;
    UIStateState? currentState;
    UIStateState? previousState;
    ClipPlayer? animationComponent;
    AnimationProcess animationProcess = new();
    bool isInitialized;

    public void Add(T key, params SceneObject?[] objects) => Add(key, new UIStateState { Objects = objects });

    public void Add(T key, UIStateState state)
    {
        keys.Add(key);
        values.Add(state);
    }

    IEnumerator IEnumerable.GetEnumerator() => keys.GetEnumerator();

    /// <summary>
    /// Switches to a state by showing only its objects or, if there is a clip player, by playing the transition clips.
    /// Setting the current key again does nothing. An unknown key is stored but has no other effect.
    /// </summary>
    public void SetState(T key, ClipPlayer? animation = null, Action? callback = null)
    {
        if (isInitialized && EqualityComparer<T>.Default.Equals(currentKey, key)) return;

        isInitialized = true;
        currentKey = key;
        var index = keys.IndexOf(key);
        if (index < 0) return;

        animationComponent = animation;
        previousState = currentState;
        currentState = values[index];
        if (animation.Alive()) StartAnimated(callback);
        else Switch(callback);
    }

    /// <summary>
    /// Some views call <see cref="SetState"/> every frame. This lambda is in a method of its own, because
    /// <see cref="SetState"/> would otherwise allocate on every call.
    /// </summary>
    void StartAnimated(Action? callback) => TaskExtensions.RunTask(() => SwitchAnimated(callback));

    /// <summary>
    /// Activates the objects of the new state and deactivates those that belong only to other states.
    /// </summary>
    void Switch(Action? callback)
    {
        foreach (var state in values)
        {
            foreach (var item in state.Objects)
            {
                if (item.Alive() && Array.IndexOf(currentState!.Objects, item) < 0) item.SetActive(false);
            }
        }

        foreach (var item in currentState!.Objects)
        {
            if (item.Alive()) item.SetActive(true);
        }

        callback?.Invoke();
    }

    async Task SwitchAnimated(Action? callback)
    {
        animationProcess.IsActive = false;
        var process = new AnimationProcess { IsActive = true };
        animationProcess = process;

        if (previousState?.OutAnimation is { } leaving) await PlayAnimation(leaving);
        if (process.IsActive && currentState?.InAnimation is { } entering) await PlayAnimation(entering);
        callback?.Invoke();
    }

    /// <summary>Plays a clip and waits for its length, rounded up to whole seconds, and a moment longer.</summary>
    async Task PlayAnimation(Clip clip)
    {
        if (!animationComponent.Alive()) return;

        animationComponent.Play(clip);
        var seconds = (int)MathF.Ceiling(clip.Length);
        await Time.Delay(seconds * 1000 + ClipEndMilliseconds);
    }
}
