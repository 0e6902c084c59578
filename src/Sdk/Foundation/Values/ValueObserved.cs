/// <summary>Holds a value and notifies listeners when it changes.</summary>
public class ValueObserved<T>(T value) : IValueObserved
{
    public T _value = value;

    /// <summary>Raised with the new value.</summary>
    public event Action<T>? OnChange;
    /// <summary>Raised with the new and the previous value.</summary>
    public event Action<T, T>? OnChangeWithPrev;
    public event Action? OnChangeObserved;

    public virtual T Value
    {
        get => _value;
        set => InternalSetValue(value, force: false);
    }

    /// <summary>
    /// Stores the value and raises the events, unless it is unchanged and <paramref name="force"/> is false.
    /// </summary>
    protected void InternalSetValue(T value, bool force)
    {
        if (!force && IsCurrent(value)) return;

        var previous = _value;
        _value = value;
        if (GuardsListeners)
        {
            OnChange.SafeInvoke(value);
            OnChangeWithPrev.SafeInvoke(value, previous);
            OnChangeObserved.SafeInvoke();
            return;
        }

        OnChange?.Invoke(value);
        OnChangeWithPrev?.Invoke(value, previous);
        OnChangeObserved?.Invoke();
    }

    /// <summary>
    /// Whether exceptions in listeners are logged instead of being thrown to the code that sets the value.
    /// </summary>
    protected virtual bool GuardsListeners => false;

    /// <summary>Whether two values count as equal; <paramref name="self"/> is never null.</summary>
    protected virtual bool Equals(T self, T other) => EqualityComparer<T>.Default.Equals(self, other);

    bool IsCurrent(T value) => value is null ? _value is null : Equals(value, _value);
}
