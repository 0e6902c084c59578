using Newtonsoft.Json;

/// <summary>
/// A large document in the lifetime store, written after every move: one wrapper for its whole life, written without a text in between.
/// </summary>
public sealed class OptimisedSavedValue<T> : ISavedValue<T> where T : class
{
    readonly JsonSerializer jsonSerializer;
    readonly string path;
    SimpleStorage.Wrapper<T> wrapperForSerialization;
    /// <summary>The value is only a stand-in for a document that nobody could read yet.</summary>
    bool isOutOfReach = true;

    /// <summary>Writes the initial value when there is no document.</summary>
    public OptimisedSavedValue(JsonSerializer serializer, string key, T value)
    {
        jsonSerializer = serializer;
        path = SimpleStorage.Instance.FilePathForKey(key);
        wrapperForSerialization = new() { Value = value };
        if (!TryTakeStored() && !isOutOfReach) SetValue(value);
    }

    public event Action? OnChangeObserved;

    public T? Value
    {
        get
        {
            if (isOutOfReach && TryTakeStored()) OnChangeObserved?.Invoke();
            return wrapperForSerialization.Value;
        }
    }

    /// <summary>The value counts from here on, also when the disk refuses it.</summary>
    public bool SetValue(T? newValue)
    {
        // A stand-in that was edited is not worth the document; another value is meant to take its place.
        if (isOutOfReach && newValue == wrapperForSerialization.Value) TryTakeStored();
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

    bool TryTakeStored()
    {
        isOutOfReach = DocumentFile.Read<SimpleStorage.Wrapper<T>>(path, out var stored) == DocumentState.OutOfReach;
        if (stored?.Value is null) return false;
        wrapperForSerialization = stored;
        return true;
    }
}
