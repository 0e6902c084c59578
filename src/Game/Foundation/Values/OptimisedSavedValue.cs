using Newtonsoft.Json;

/// <summary>
/// A large document in the lifetime store, written after every move: one wrapper for its whole life, written without a text in between.
/// </summary>
public sealed class OptimisedSavedValue<T> : ISavedValue<T> where T : class
{
    readonly JsonSerializer jsonSerializer;
    readonly string key, path;
    SimpleStorage.Wrapper<T> wrapperForSerialization = new();

    /// <summary>Writes the initial value when there is no document; a document that is only locked for the moment is left alone.</summary>
    public OptimisedSavedValue(JsonSerializer serializer, string key, T value)
    {
        jsonSerializer = serializer;
        this.key = key;
        path = SimpleStorage.Instance.FilePathForKey(key);
        if (LoadValue() && wrapperForSerialization.Value is null) SetValue(value);
        else wrapperForSerialization.Value ??= value;
    }

    public event Action? OnChangeObserved;

    public T? Value => wrapperForSerialization.Value;

    /// <summary>The value counts from here on, also when the disk refuses it.</summary>
    public bool SetValue(T? newValue)
    {
        wrapperForSerialization.Value = newValue;
        wrapperForSerialization.SavedAt = Time.Utc;
        DocumentFile.WriteSoon(path, file =>
        {
            using var writer = new JsonTextWriter(new StreamWriter(file, leaveOpen: true));
            jsonSerializer.Serialize(writer, wrapperForSerialization);
        });
        OnChangeObserved?.Invoke();
        return true;
    }

    public void Save(T? newValue = null) => SetValue(newValue ?? Value);

    /// <summary>False when a document is there but cannot be opened.</summary>
    bool LoadValue()
    {
        if (!DocumentFile.Exists(path)) return true;
        try
        {
            if (DocumentFile.Read<SimpleStorage.Wrapper<T>>(path) is { } wrapper) wrapperForSerialization = wrapper;
            return true;
        }
        catch (Exception e)
        {
            var isOutOfReach = DocumentFile.IsOutOfReach(e);
            var outcome = isOutOfReach ? "opened and is left as it is" : "read, a new document takes its place";
            ZorvaneLogger.LogError($"\"{key}\" cannot be {outcome}: {e.Message}");
            return !isOutOfReach;
        }
    }
}
