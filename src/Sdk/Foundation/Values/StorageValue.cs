namespace Zorvane.Scripts.Helpers.Utils;

/// <summary>
/// A value in a storage container. It is cached only until the date changes, because the container may be cleared
/// daily.
/// </summary>
public sealed class StorageValue<TValue>(IStorageContainer storageContainer, string key, TValue initialValue)
    : ISavedValue<TValue>
{
    TValue? value;
    DateTime lastLoadedDate;

    public event Action? OnChangeObserved;

    public TValue? Value
    {
        get
        {
            var today = Time.Local.Date;
            if (lastLoadedDate == today) return value;

            lastLoadedDate = today;
            value = storageContainer.Load(key, initialValue);
            return value;
        }
    }

    public bool SetValue(TValue? newValue)
    {
        value = newValue;
        lastLoadedDate = Time.Local.Date;
        storageContainer.Save(key, newValue);
        OnChangeObserved?.Invoke();
        return true;
    }

    public void Save(TValue? newValue = default) => SetValue(newValue is null ? Value : newValue);
}
