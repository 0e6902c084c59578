namespace Zorvane.Scripts.Helpers.UIState;

/// <summary>The appearance of an element for one key. Several elements can share the same settings.</summary>
public abstract class VisualSettings : Asset;

/// <summary>Applies the settings of a key to an element. A key without settings has no effect.</summary>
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

    /// <summary>Returns the index of the first style with this key, or -1.</summary>
    public int GetIndex(T key) => styles.FindIndex(s => EqualityComparer<T>.Default.Equals(s.key, key));

    public U? GetValue(T key)
    {
        var index = GetIndex(key);
        return index < 0 ? null : styles[index].setting;
    }

    /// <summary>Called after <see cref="UpdateVisuals"/>.</summary>
    protected abstract void UpdateSubStates(T state);
    protected abstract void UpdateVisuals(U settings);
}
