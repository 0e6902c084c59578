namespace Zorvane.Scripts.Helpers.Utils;

/// <summary>A value in the lifetime store under a key of its own, loaded when it is read for the first time.</summary>
public sealed class SimpleStorageSavedValue<T>(string key, T initialValue) : ISavedValue<T>
{
    T? value;
    bool valueLoaded;

    public event Action? OnChangeObserved;

    public T? Value
    {
        get
        {
            if (valueLoaded) return value;
            valueLoaded = true;
            return value = SimpleStorage.Instance.Load(key, initialValue) ?? initialValue;
        }
    }

    public bool SetValue(T? newValue)
    {
        value = newValue;
        valueLoaded = true;
        SimpleStorage.Instance.SaveSoon(key, newValue);
        OnChangeObserved?.Invoke();
        return true;
    }

    public void Save(T? newValue = default) => SetValue(newValue is null ? Value : newValue);
}
