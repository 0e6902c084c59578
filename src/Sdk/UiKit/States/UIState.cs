using System.Collections;

namespace Internal
{
    /// <summary>The objects that make up one look of a view, and the clips that lead into it and out of it.</summary>
    public sealed class UIStateState
    {
        public SceneObject?[] Objects = [];
        public Clip? InAnimation, OutAnimation;
    }
}

/// <summary>
/// Switches a view between looks that are named by keys: <c>new UIStateBool { { Bool.True, lamp }, { Bool.False, shade } }</c>.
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
    /// Shows the objects of the key's look, or with a player plays the clips that lead there. Asking for the same key again does
    /// nothing; an unknown key is remembered and changes nothing.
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
    /// Apart from <see cref="SetState"/>, which views call in every frame and which would allocate for this lambda each time.
    /// </summary>
    void StartAnimated(Action? callback) => TaskExtensions.RunTask(() => SwitchAnimated(callback));

    /// <summary>An object of several looks stays on between them; one of no look is never touched.</summary>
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

    /// <summary>Waits up to the next whole second, whatever the clip's length: views are timed by that.</summary>
    async Task PlayAnimation(Clip clip)
    {
        if (!animationComponent.Alive()) return;
        animationComponent.PlayAnimationClip(clip);
        await Time.Delay((int)MathF.Ceiling(clip.Length) * 1000 + ClipEndMilliseconds);
    }
}
