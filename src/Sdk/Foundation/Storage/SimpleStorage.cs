using Newtonsoft.Json;

namespace Corvantis;

/// <summary>Stores documents for the lifetime of the install, each with the time it was saved.</summary>
public sealed class SimpleStorage() : StorageFolder("SimpleStorage")
{
    /// <summary>The content of a document's file.</summary>
    public sealed class Wrapper<T>
    {
        [JsonProperty("value", Order = 0)] public T? Value;
        [JsonProperty("savedAt", Order = 1)] public DateTime SavedAt;
    }

    static SimpleStorage? instance;

    static SimpleStorage() => Statics.OnReset(static () => instance = null);

    public static SimpleStorage Instance => instance ??= new();

    /// <summary>Saves a document in the background, so that a busy or full disk does not interrupt the game.</summary>
    public void Save<T>(string key, T? document) =>
        JSON.SerializeToFileSoon(FilePathForKey(key), new Wrapper<T> { Value = document, SavedAt = Time.Utc });

    /// <summary>Returns the document, or the default if it is missing, damaged or temporarily unreadable.</summary>
    public T? Load<T>(string key, T? defaultValue) =>
        Read<T>(key, out var document) == DocumentState.Intact ? document : defaultValue;

    /// <summary>
    /// Reads a document and returns its state. Keys that would lead outside the folder count as missing.
    /// </summary>
    public DocumentState Read<T>(string key, out T? document)
    {
        document = default;
        if (!TryResolvePath(key, out var path)) return DocumentState.Missing;

        var state = DocumentFile.Read<Wrapper<T>>(path, out var wrapper);
        if (wrapper is not null) document = wrapper.Value;
        return state;
    }
}
