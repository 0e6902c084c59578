namespace Zorvane.Scripts.Helpers.Utils;

/// <summary>
/// Batches calls of <see cref="Save"/> that pass no new value: <see cref="UpdateHelper"/> saves the current value once.
/// </summary>
public class TickableSaveHelper<T>(ISavedValue<T> savedValue) : ISavedValue<T>
{
    bool dirty;

    public event Action? OnChangeObserved
    {
        add => savedValue.OnChangeObserved += value;
        remove => savedValue.OnChangeObserved -= value;
    }

    public T? Value => savedValue.Value;

    public bool SetValue(T? newValue) => savedValue.SetValue(newValue);

    public virtual void Save(T? newValue = default)
    {
        dirty = newValue is null;
        if (dirty) UpdateHelper.Instance.RegisterForOneTick(Tick);
        else savedValue.Save(newValue);
    }

    void Tick()
    {
        if (!dirty) return;
        dirty = false;
        savedValue.Save();
    }
}
