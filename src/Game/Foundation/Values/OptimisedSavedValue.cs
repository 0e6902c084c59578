using Corvantis;
using Newtonsoft.Json;
using Zorvane.Engine;
using Zorvane.Scripts.Helpers;

/// <summary>A large document in the lifetime store, written after every move: one wrapper for its whole life, streamed to the disk.</summary>
public sealed class OptimisedSavedValue<T> : ISavedValue<T> where T : class
{
    const int LoadAttempts = 3, RetryMilliseconds = 20;

    readonly JsonSerializer jsonSerializer;
    readonly string path;
    SimpleStorage.Wrapper<T> wrapperForSerialization = new();
    bool valueLoaded;

    /// <summary>Writes the initial value when there is no document; a document that is only locked for the moment is left alone.</summary>
    public OptimisedSavedValue(JsonSerializer serializer, string key, T value)
    {
        jsonSerializer = serializer;
        path = SimpleStorage.Instance.FilePathForKey(key);
        if (LoadValue() && wrapperForSerialization.Value is null) SetValue(value);
        else wrapperForSerialization.Value ??= value;
    }

    public event Action? OnChangeObserved;

    public T? Value
    {
        get
        {
            if (!valueLoaded) LoadValue();
            return wrapperForSerialization.Value;
        }
    }

    /// <summary>The value counts from here on, also when the disk refuses it.</summary>
    public bool SetValue(T? newValue)
    {
        wrapperForSerialization.Value = newValue;
        wrapperForSerialization.SavedAt = Time.Utc;
        try
        {
            DocumentFile.Write(path, file =>
            {
                using var writer = new JsonTextWriter(new StreamWriter(file, leaveOpen: true));
                jsonSerializer.Serialize(writer, wrapperForSerialization);
            });
        }
        catch (IOException e)
        {
            ZorvaneLogger.LogError($"\"{Path.GetFileName(path)}\" could not be saved, the next save tries again: {e.Message}");
        }
        OnChangeObserved?.Invoke();
        valueLoaded = true;
        return true;
    }

    public void Save(T? newValue = null) => SetValue(newValue ?? Value);

    /// <summary>False when a document is there but cannot be opened.</summary>
    bool LoadValue()
    {
        valueLoaded = true;
        for (var attempt = 1; File.Exists(path); attempt++)
        {
            try
            {
                if (DocumentFile.Read<SimpleStorage.Wrapper<T>>(path) is { } wrapper) wrapperForSerialization = wrapper;
                return true;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                if (attempt == LoadAttempts)
                {
                    ZorvaneLogger.LogError($"\"{Path.GetFileName(path)}\" cannot be opened and is left as it is: {e.Message}");
                    return false;
                }
                Thread.Sleep(RetryMilliseconds);
            }
            catch (Exception e)
            {
                ZorvaneLogger.LogError($"\"{Path.GetFileName(path)}\" cannot be read, a new document takes its place: {e.Message}");
                return true;
            }
        }
        return true;
    }
}
