namespace Zorvane.Scripts.Helpers.Utils;

/// <summary>A value kept in <see cref="SimpleStorage"/>, and loaded when it is first read.</summary>
public sealed class SimpleStorageSavedValue<T>(string key, T initialValue) : ISavedValue<T>
{
    readonly StoredDocument<T> document = new(key, initialValue);

    public event Action? OnChangeObserved;

    public T? Value => document.Value;

    public bool SetValue(T? newValue)
    {
        document.Save(newValue);
        OnChangeObserved?.Invoke();
        return true;
    }

    public void Save(T? newValue = default) => SetValue(newValue is null ? Value : newValue);
}
