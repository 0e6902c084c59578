using Newtonsoft.Json;

/// <summary>
/// A large document in <see cref="SimpleStorage"/> that is saved often. For speed, it reuses its wrapper and is
/// serialized without an intermediate string.
/// </summary>
public sealed class OptimisedSavedValue<T> : ISavedValue<T> where T : class
{
    readonly JsonSerializer jsonSerializer;
    readonly string path;
    SimpleStorage.Wrapper<T> wrapperForSerialization;

    /// <summary>Whether the value is only a placeholder, because the existing document could not be read yet.</summary>
    bool isOutOfReach = true;

    /// <summary>
    /// Loads the existing document, or saves the initial value if the document is missing or damaged.
    /// </summary>
    public OptimisedSavedValue(JsonSerializer serializer, string key, T value)
    {
        jsonSerializer = serializer;
        path = SimpleStorage.Instance.FilePathForKey(key);
        wrapperForSerialization = new() { Value = value };
        if (!TryLoadStored() && !isOutOfReach) SetValue(value);
    }

    public event Action? OnChangeObserved;

    public T? Value
    {
        get
        {
            if (isOutOfReach && TryLoadStored()) OnChangeObserved?.Invoke();
            return wrapperForSerialization.Value;
        }
    }

    public bool SetValue(T? newValue)
    {
        // If the caller has only edited the placeholder, it must not overwrite the document that could not be read. A
        // new object, however, is meant to replace that document.
        if (isOutOfReach && newValue == wrapperForSerialization.Value) TryLoadStored();
        else
        {
            isOutOfReach = false;
            wrapperForSerialization.Value = newValue;
        }

        if (!isOutOfReach) Write();
        OnChangeObserved?.Invoke();
        return true;
    }

    public void Save(T? newValue = null) => SetValue(newValue ?? Value);

    void Write()
    {
        wrapperForSerialization.SavedAt = Time.Utc;
        DocumentFile.WriteSoon(path, file =>
        {
            using var writer = new JsonTextWriter(new StreamWriter(file, leaveOpen: true));
            jsonSerializer.Serialize(writer, wrapperForSerialization);
        });
    }

    bool TryLoadStored()
    {
        var state = DocumentFile.Read<SimpleStorage.Wrapper<T>>(path, out var stored);
        isOutOfReach = state == DocumentState.OutOfReach;
        if (stored?.Value is null) return false;

        wrapperForSerialization = stored;
        return true;
    }
}
