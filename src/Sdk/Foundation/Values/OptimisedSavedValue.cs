/// <summary>
/// A large document in <see cref="SimpleStorage"/>, such as the state of a game. It is loaded at once, and saved with
/// its initial value if it is missing or damaged.
/// </summary>
public sealed class OptimisedSavedValue<T> : ISavedValue<T> where T : class
{
    readonly StoredDocument<T> document;

    public OptimisedSavedValue(string key, T value)
    {
        document = new(key, value);
        if (!document.TryLoad()) document.Save(value);
    }

    public event Action? OnChangeObserved;

    public T? Value
    {
        get
        {
            // If the document could not be read before, the initial value has been in use until now.
            if (document.TryLoad()) OnChangeObserved?.Invoke();
            return document.Value;
        }
    }

    public bool SetValue(T? newValue)
    {
        document.Save(newValue);
        OnChangeObserved?.Invoke();
        return true;
    }

    public void Save(T? newValue = null) => SetValue(newValue ?? Value);
}
