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

    public void Save<T>(string key, T? document) => JSON.SerializeToFile(FilePathForKey(key), Wrap(document));

    /// <summary>Saves a document that its owner also has in memory: neither a busy nor a full disk stops the game.</summary>
    public void SaveSoon<T>(string key, T? document) => JSON.SerializeToFileSoon(FilePathForKey(key), Wrap(document));

    /// <summary>The document, or the default when it is missing or unreadable.</summary>
    public T? Load<T>(string key, T? defaultValue)
    {
        try
        {
            var path = FilePathForKey(key);
            return DocumentFile.Exists(path) && DocumentFile.Read<Wrapper<T>>(path) is { } wrapper ? wrapper.Value : defaultValue;
        }
        catch (Exception)
        {
            return defaultValue;
        }
    }

    static Wrapper<T> Wrap<T>(T? document) => new() { Value = document, SavedAt = Time.Utc };
}
