/*
 * Keeps a value that can be assigned silently, or through SetValue and Save, which also raise the
 * change event.
 */
namespace Zorvane.Scripts.LevelEditor;

/// <summary>A value that is only kept in memory.</summary>
public sealed class DummySavedValue<T> : ISavedValue<T> where T : new()
{
    public event Action? OnChangeObserved;

    public T? Value { get; set; } = new();

    public bool SetValue(T? newValue)
    {
        Value = newValue;
        OnChangeObserved?.Invoke();
        return true;
    }

    /// <summary>
    /// A null argument keeps the current value but still raises the event.
    /// </summary>
    public void Save(T? newValue = default) => SetValue(newValue ?? Value);
}
