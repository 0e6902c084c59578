/// <summary>Holds one value and tells its listeners when it changes.</summary>
public class ValueObserved<T>(T value) : IValueObserved
{
    public T _value = value;

    /// <summary>With the new value.</summary>
    public event Action<T>? OnChange;
    /// <summary>With the new value and the one before.</summary>
    public event Action<T, T>? OnChangeWithPrev;
    public event Action? OnChangeObserved;

    public virtual T Value { get => _value; set => InternalSetValue(value, force: false); }

    /// <summary>Stores the value and raises the events, unless it is the same and nothing forces them.</summary>
    protected void InternalSetValue(T value, bool force)
    {
        if (!force && (value is null ? _value is null : Equals(value, _value))) return;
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

    /// <summary>Whether a failing listener is logged and costs the others nothing; else whoever sets the value gets the failure.</summary>
    protected virtual bool GuardsListeners => false;

    /// <summary>Whether two values count as the same; never asked with null first.</summary>
    protected virtual bool Equals(T self, T other) => EqualityComparer<T>.Default.Equals(self, other);
}
