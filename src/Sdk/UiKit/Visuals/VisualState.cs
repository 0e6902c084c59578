namespace Zorvane.Scripts.Helpers.UIState;

/// <summary>How one element looks under one key; shared by all elements that look so.</summary>
public abstract class VisualSettings : Asset;

/// <summary>Gives an element the settings of a key. A key without settings changes nothing.</summary>
public abstract class VisualState<T, U> : UIStateComponent<T> where U : VisualSettings
{
    public sealed class Style
    {
        public T key = default!;
        public U? setting;
    }

    public List<Style> styles = [];

    public override void SetState(T state)
    {
        if (GetValue(state) is not { } settings || !settings.Alive()) return;
        UpdateVisuals(settings);
        UpdateSubStates(state);
    }

    /// <summary>The place of the first style with this key, or -1.</summary>
    public int GetIndex(T key) => styles.FindIndex(s => EqualityComparer<T>.Default.Equals(s.key, key));

    public U? GetValue(T key) => GetIndex(key) is var index and >= 0 ? styles[index].setting : null;

    /// <summary>Comes after the visuals.</summary>
    protected abstract void UpdateSubStates(T state);
    protected abstract void UpdateVisuals(U settings);
}
