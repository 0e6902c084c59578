using Newtonsoft.Json;

namespace Zorvane.Engine;

/// <summary>Reads and writes the file that contains the preferences. The previous version is kept as a backup.</summary>
static class PrefsFile
{
    static string FilePath => Path.Combine(Folders.Root, "preferences.json");
    static string BackupPath => FilePath + ".previous";

    /// <summary>
    /// Reads the file. Returns null if it is missing, or damaged and therefore moved aside. Throws if it cannot be
    /// accessed, for example because another program has locked it.
    /// </summary>
    public static Dictionary<string, object>? Read(bool waitIfLocked)
    {
        if (!File.Exists(FilePath)) return null;

        try { return Parse(SafeFile.Read(FilePath, waitIfLocked)); }
        catch (JsonException e)
        {
            Log.Warning($"The preferences file \"{FilePath}\" is damaged and will be moved aside: {e.Message}");
            // Move it away, otherwise the next save would keep the damaged file as the backup.
            Log.Guard(static () => File.Move(FilePath, FilePath + ".unreadable", overwrite: true));
            return null;
        }
    }

    /// <summary>Reads the previous version. Returns no entries if there is none, or if it is unusable.</summary>
    public static Dictionary<string, object> ReadBackup()
    {
        try
        {
            return File.Exists(BackupPath) ? Parse(SafeFile.Read(BackupPath)) : [];
        }
        catch (Exception e) when (SafeFile.IsAccessError(e) || e is JsonException)
        {
            Log.Warning($"Failed to read the backup of the preferences, starting without any: {e.Message}");
            return [];
        }
    }

    /// <summary>Replaces the file with serialized entries.</summary>
    public static void Write(MemoryStream serializedEntries)
    {
        var newFile = FilePath + ".new";
        SafeFile.WriteNewFile(newFile, serializedEntries.WriteTo, ownerOnly: true);
        SafeFile.Replace(newFile, FilePath, BackupPath);
    }

    public static MemoryStream Serialize(Dictionary<string, object> entries)
    {
        var result = new MemoryStream();
        using var json = new JsonTextWriter(new StreamWriter(result, leaveOpen: true))
        {
            Formatting = Formatting.Indented,
            FloatFormatHandling = FloatFormatHandling.Symbol,
        };

        json.WriteStartObject();
        foreach (var (key, value) in entries)
        {
            json.WritePropertyName(key);
            json.WriteValue(value);
        }
        json.WriteEndObject();
        return result;
    }

    static Dictionary<string, object> Parse(byte[] text)
    {
        using var json = new JsonTextReader(new StreamReader(new MemoryStream(text)));
        json.DateParseHandling = DateParseHandling.None;

        var isObject = json.Read() && json.TokenType == JsonToken.StartObject;
        if (!isObject) throw new JsonReaderException("The root is not an object.");

        var entries = new Dictionary<string, object>();
        while (json.Read() && json.TokenType != JsonToken.EndObject)
        {
            var key = (string)json.Value!;
            json.Read();
            var value = GetValue(json);
            if (value is not null) entries[key] = value;
            else json.Skip();
        }
        if (json.TokenType != JsonToken.EndObject) throw new JsonReaderException("Unexpected end of file.");
        return entries;
    }

    /// <summary>Returns the value that the reader has reached, or null if the preferences cannot contain it.</summary>
    static object? GetValue(JsonTextReader json) => json.TokenType switch
    {
        JsonToken.Integer when json.Value is long value and >= int.MinValue and <= int.MaxValue => (int)value,
        JsonToken.Float => (float)(double)json.Value!,
        JsonToken.String => json.Value,
        _ => null,
    };
}
