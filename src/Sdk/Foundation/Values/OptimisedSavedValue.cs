/// <summary>
/// A large document in <see cref="SimpleStorage"/>, such as the state of a game. The constructor loads it, or saves it
/// with its initial value if it is missing or damaged.
/// </summary>
public sealed class OptimisedSavedValue<T> : ISavedValue<T> where T : class
{
    readonly StoredDocument<T> document;

    public OptimisedSavedValue(string key, T value)
    {
        document = new(key, value);
        // Saving has no effect while another program has locked the document, so it cannot overwrite it.
        if (!document.TryLoad()) document.Save(value);
    }

    public event Action? OnChangeObserved;

    public T? Value
    {
        get
        {
            // If another program had locked the document, the initial value has been in use until now.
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
