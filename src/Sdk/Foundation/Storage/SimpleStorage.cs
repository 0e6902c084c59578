using Newtonsoft.Json;

namespace Corvantis;

/// <summary>Keeps documents for the life of the installation, each with the time of its save.</summary>
public sealed class SimpleStorage() : StorageFolder("SimpleStorage")
{
    /// <summary>What a file holds.</summary>
    public sealed class Wrapper<T>
    {
        [JsonProperty("value", Order = 0)] public T? Value;
        [JsonProperty("savedAt", Order = 1)] public DateTime SavedAt;
    }

    static SimpleStorage? instance;

    static SimpleStorage() => Statics.OnReset(static () => instance = null);

    public static SimpleStorage Instance => instance ??= new();

    /// <summary>Neither a busy nor a full disk stops the game.</summary>
    public void Save<T>(string key, T? document) =>
        JSON.SerializeToFileSoon(FilePathForKey(key), new Wrapper<T> { Value = document, SavedAt = Time.Utc });

    /// <summary>The document, or the default when it is missing, damaged or out of reach.</summary>
    public T? Load<T>(string key, T? defaultValue) => Read<T>(key, out var document) == DocumentState.Whole ? document : defaultValue;

    /// <summary>Reads a document and tells what came of it. A key that names no file inside the store has none.</summary>
    public DocumentState Read<T>(string key, out T? document)
    {
        document = default;
        if (!TryFindPath(key, out var path)) return DocumentState.Missing;
        var state = DocumentFile.Read<Wrapper<T>>(path, out var wrapper);
        if (wrapper is not null) document = wrapper.Value;
        return state;
    }
}
