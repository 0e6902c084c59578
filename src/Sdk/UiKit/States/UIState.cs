using System.Collections;

namespace Internal
{
    /// <summary>The objects that are visible in one state of a view, and the clips for entering and leaving it.</summary>
    public sealed class UIStateState
    {
        public SceneObject?[] Objects = [];
        public Clip? InAnimation, OutAnimation;
    }
}

/// <summary>
/// Switches a view between states that are identified by keys: <c>new UIStateBool { { Bool.True, lamp }, { Bool.False, shade } }</c>.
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
    UIStateState? currentState, previousState;
    ClipPlayer? animationComponent;
    AnimationProcess animationProcess = new();
    bool isInitialized;

    public void Add(T key, params SceneObject?[] objects) => Add(key, new UIStateState { Objects = objects });

    public void Add(T key, UIStateState look)
    {
        keys.Add(key);
        values.Add(look);
    }

    IEnumerator IEnumerable.GetEnumerator() => keys.GetEnumerator();

    /// <summary>
    /// Shows the objects of a state or, with a clip player, plays the clips that lead to it. Setting the same key again does nothing. An
    /// unknown key is stored, but changes nothing on the screen.
    /// </summary>
    public void SetState(T key, ClipPlayer? animation = null, Action? callback = null)
    {
        if (isInitialized && EqualityComparer<T>.Default.Equals(currentKey, key)) return;
        isInitialized = true;
        currentKey = key;
        var index = keys.IndexOf(key);
        if (index < 0) return;
        animationComponent = animation;
        (previousState, currentState) = (currentState, values[index]);
        if (animation.Alive()) StartAnimated(callback);
        else Switch(callback);
    }

    /// <summary>
    /// A separate method, because views call <see cref="SetState"/> every frame, and the lambda would make it allocate each time.
    /// </summary>
    void StartAnimated(Action? callback) => TaskExtensions.RunTask(() => SwitchAnimated(callback));

    /// <summary>Objects that are also part of the new state stay active. Objects that are part of no state are not changed.</summary>
    void Switch(Action? callback)
    {
        foreach (var look in values)
            foreach (var shown in look.Objects)
                if (shown.Alive() && Array.IndexOf(currentState!.Objects, shown) < 0) shown.SetActive(false);
        foreach (var shown in currentState!.Objects)
            if (shown.Alive()) shown.SetActive(true);
        callback?.Invoke();
    }

    async Task SwitchAnimated(Action? callback)
    {
        animationProcess.IsActive = false;
        var process = animationProcess = new() { IsActive = true };
        if (previousState?.OutAnimation is { } leaving) await PlayAnimation(leaving);
        if (process.IsActive && currentState?.InAnimation is { } entering) await PlayAnimation(entering);
        callback?.Invoke();
    }

    /// <summary>Waits for the clip's length, rounded up to whole seconds, because the timing of views relies on this.</summary>
    async Task PlayAnimation(Clip clip)
    {
        if (!animationComponent.Alive()) return;
        animationComponent.PlayAnimationClip(clip);
        await Time.Delay((int)MathF.Ceiling(clip.Length) * 1000 + ClipEndMilliseconds);
    }
}
