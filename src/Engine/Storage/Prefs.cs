using Newtonsoft.Json;

namespace Zorvane.Engine;

/// <summary>Small settings and counters by key: 32-bit integers, 32-bit floats and texts.</summary>
/// <remarks>A set is visible at once; it reaches the disk with the next <see cref="Save"/>.</remarks>
public static class Prefs
{
    static Dictionary<string, object>? entries;
    static volatile bool changed;

    static string FilePath => Path.Combine(Folders.Root, "preferences.json");
    static string PreviousPath => FilePath + ".previous";
    static Dictionary<string, object> Entries => entries ??= Read(FilePath) ?? Read(PreviousPath) ?? [];

    public static int GetInt(string key, int fallback = 0) => Entries.GetValueOrDefault(key) is int v ? v : fallback;
    public static float GetFloat(string key, float fallback = 0) => Entries.GetValueOrDefault(key) is float v ? v : fallback;
    public static string GetString(string key, string fallback = "") => Entries.GetValueOrDefault(key) as string ?? fallback;

    public static void SetInt(string key, int v) => Set(key, v);
    public static void SetFloat(string key, float v) => Set(key, v);
    public static void SetString(string key, string v) => Set(key, v);

    public static bool Has(string key) => Entries.ContainsKey(key);
    public static void Delete(string key) => changed |= Entries.Remove(key);

    public static void DeleteAll()
    {
        changed |= Entries.Count > 0;
        Entries.Clear();
    }

    /// <summary>
    /// Writes the preferences when something changed; the file before stays as a spare. A full disk stops nobody: the error is
    /// logged, and the next save tries again.
    /// </summary>
    public static void Save()
    {
        SaveSoon();
        DiskQueue.Finish();
    }

    /// <summary>Like <see cref="Save"/>, but no frame waits for it: the preferences are written as they are now, a moment later.</summary>
    public static void SaveSoon()
    {
        if (!changed) return;
        changed = false;
        var (text, path, previous) = (new MemoryStream(), FilePath, PreviousPath);
        Write(text);
        DiskQueue.Add(() =>
        {
            try
            {
                // Saved at nearly every tap, so the bytes may still be on their way to the disk: a killed process loses nothing by that.
                var fresh = SafeFile.WriteBeside(path, text.WriteTo, ownerOnly: true, toDisk: false);
                if (File.Exists(path)) File.Replace(fresh, path, previous);
                else File.Move(fresh, path);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                changed = true;
                Log.Error($"The preferences could not be saved, the next save tries again: {e.Message}");
            }
        });
    }

    internal static void Close()
    {
        Save();
        entries = null;
        changed = false;
    }

    static void Set(string key, object value)
    {
        if (Entries.TryGetValue(key, out var old) && old.Equals(value)) return;
        Entries[key] = value;
        changed = true;
    }

    static void Write(Stream stream)
    {
        using var json = new JsonTextWriter(new StreamWriter(stream, leaveOpen: true))
        {
            Formatting = Formatting.Indented, FloatFormatHandling = FloatFormatHandling.Symbol,
        };
        json.WriteStartObject();
        foreach (var (key, value) in Entries)
        {
            json.WritePropertyName(key);
            json.WriteValue(value);
        }
        json.WriteEndObject();
    }

    /// <summary>The entries of one file, or null when it is missing or not whole.</summary>
    static Dictionary<string, object>? Read(string path)
    {
        if (!File.Exists(path)) return null;
        try
        {
            using var json = new JsonTextReader(File.OpenText(path)) { DateParseHandling = DateParseHandling.None };
            return ReadEntries(json);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"The preferences file \"{path}\" cannot be read and is put aside: {e.Message}");
            // Moved away, or the next save would keep the broken file as the spare.
            if (path == FilePath) Log.Guard(() => File.Move(path, path + ".unreadable", overwrite: true));
            return null;
        }
    }

    static Dictionary<string, object> ReadEntries(JsonTextReader json)
    {
        var result = new Dictionary<string, object>();
        if (!json.Read() || json.TokenType != JsonToken.StartObject) throw new JsonReaderException("It does not start with an object.");
        while (json.Read() && json.TokenType != JsonToken.EndObject)
        {
            var key = (string)json.Value!;
            json.Read();
            object? value = json.TokenType switch
            {
                JsonToken.Integer when json.Value is long v and >= int.MinValue and <= int.MaxValue => (int)v,
                JsonToken.Float => (float)(double)json.Value!,
                JsonToken.String => json.Value,
                _ => null,
            };
            if (value is not null) result[key] = value;
            else json.Skip();
        }
        if (json.TokenType != JsonToken.EndObject) throw new JsonReaderException("It ends too early.");
        return result;
    }
}
