using Newtonsoft.Json;

namespace Corvantis;

/// <summary>One JSON document on disk: written beside its place and then put there, and read with what a crash may have left in mind.</summary>
public static class DocumentFile
{
    const string Temporary = ".temp", Damaged = ".damaged";

    static readonly JsonSerializer serializer = JsonSerializer.CreateDefault();

    /// <summary>Writes a whole document; until it is complete the one before stays in place.</summary>
    public static void Write(string path, Action<Stream> write)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        using (var file = File.Create(path + Temporary)) write(file);
        PutInPlace(path + Temporary, path);
    }

    /// <summary>
    /// Reads a document. When a crash has torn it while its finished successor was being copied over it, the successor is read;
    /// otherwise a damaged document is kept aside, since the next save would overwrite it, and the error is thrown.
    /// </summary>
    public static T? Read<T>(string path)
    {
        Exception? damage = null;
        try
        {
            if (ReadWhole<T>(path) is { } document) return document;
        }
        catch (JsonException e) { damage = e; }

        if (TryReadSuccessor<T>(path) is { } successor) return successor;
        if (damage is null) return default;
        File.Copy(path, path + Damaged, overwrite: true);
        throw damage;
    }

    static T? TryReadSuccessor<T>(string path)
    {
        if (!File.Exists(path + Temporary)) return default;
        try { return ReadWhole<T>(path + Temporary); }
        catch (JsonException) { return default; }
    }

    static T? ReadWhole<T>(string path)
    {
        using var reader = new JsonTextReader(File.OpenText(path));
        return serializer.Deserialize<T>(reader);
    }

    /// <summary>Replaces in one step; the remote switch goes back to copying, which leaves the temporary file beside the document.</summary>
    static void PutInPlace(string source, string path)
    {
        if (SDK.RemoteConfig.GetBoolWithExplicitDefaultValue("json_move_serialized_files", false)) File.Move(source, path, overwrite: true);
        else File.Copy(source, path, overwrite: true);
    }
}
