using System.Collections.Concurrent;
using Newtonsoft.Json;

namespace Zorvane.Engine;

/// <summary>Stores small values by key: 32-bit integers, 32-bit floats and strings.</summary>
/// <remarks>
/// A new value is visible immediately, and is written to disk with the next save. A value that marks something as paid
/// or received must be set only after the affected documents have been queued for saving, so that it is written after
/// them. See also <see cref="HoldUntilSaved"/>.
/// </remarks>
public static class Prefs
{
    static Dictionary<string, object>? entries;
    /// <summary>The pending result of <see cref="Preload"/>, until the entries are first accessed.</summary>
    static Task<Dictionary<string, object>>? preloading;
    /// <summary>
    /// The keys that have been changed, or that <see cref="Has"/> did not find, after reading the file failed, for
    /// example because it was locked. Null if the file need not be read again. The value is true if the caller has at
    /// most set a default after not finding the key. In that case, a value in the file takes precedence.
    /// </summary>
    static Dictionary<string, bool>? changesWhileUnreadable;
    static volatile bool hasChanges;
    /// <summary>The serialised state from the latest save; null once the queue has started to write it.</summary>
    static MemoryStream? newestState;
    /// <summary>
    /// Documents that must be written to disk before the preferences, which may already refer to them.
    /// </summary>
    static readonly ConcurrentDictionary<object, bool> awaitedDocuments = [];

    /// <summary>Whether the last attempt to write the preferences failed.</summary>
    public static bool HasSaveFailed { get; private set; }

    static string FilePath => Path.Combine(Folders.Root, "preferences.json");
    static string PreviousPath => FilePath + ".previous";

    static Dictionary<string, object> Entries
    {
        get
        {
            if (entries is not null) return entries;

            entries = preloading?.GetAwaiter().GetResult() ?? ReadAll();
            preloading = null;
            return entries;
        }
    }

    /// <summary>
    /// Starts reading the preferences on another thread. The first access waits until this has finished.
    /// </summary>
    public static void Preload() => preloading ??= Task.Run(ReadAll);

    public static int GetInt(string key, int fallback = 0) =>
        Entries.GetValueOrDefault(key) is int value ? value : fallback;

    public static float GetFloat(string key, float fallback = 0) =>
        Entries.GetValueOrDefault(key) is float value ? value : fallback;

    public static string GetString(string key, string fallback = "") =>
        Entries.GetValueOrDefault(key) as string ?? fallback;

    public static void SetInt(string key, int value) => Set(key, value);
    public static void SetFloat(string key, float value) => Set(key, value);
    public static void SetString(string key, string value) => Set(key, value);

    public static bool Has(string key)
    {
        if (Entries.ContainsKey(key)) return true;
        changesWhileUnreadable?.TryAdd(key, true);
        return false;
    }

    public static void Delete(string key)
    {
        if (Entries.Remove(key)) MarkChanged(key);
    }

    public static void DeleteAll()
    {
        hasChanges |= Entries.Count > 0;
        Entries.Clear();
        changesWhileUnreadable = null;
    }

    /// <summary>
    /// Writes the preferences if they have changed, and keeps the previous file as a backup. If this fails, for example
    /// because the disk is full, the next save tries again.
    /// </summary>
    public static void Save()
    {
        Save(waitIfLocked: true);
        DiskQueue.Finish();
    }

    /// <summary>
    /// Like <see cref="Save()"/>, but does not block: the current state is written in the background.
    /// </summary>
    public static void SaveSoon() => Save(waitIfLocked: false);

    /// <summary>
    /// Delays writing the preferences until <see cref="ReleaseHold"/> is called for the same documents. Otherwise, if
    /// the program were killed before the documents are on disk, the preferences could record a payment that the
    /// documents do not contain.
    /// </summary>
    public static void HoldUntilSaved(object documents) => awaitedDocuments[documents] = true;

    /// <summary>
    /// Writes the preferences if they were waiting only for these documents, which are now on disk. Call this from work
    /// in <see cref="DiskQueue"/>.
    /// </summary>
    public static void ReleaseHold(object documents)
    {
        if (awaitedDocuments.TryRemove(documents, out _)) WriteNewest();
    }

    /// <summary>Clears the preferences in memory. Any changes that are not on disk by now are lost.</summary>
    internal static void Close()
    {
        preloading?.Wait();
        preloading = null;
        entries = null;
        changesWhileUnreadable = null;
        hasChanges = false;
        newestState = null;
        HasSaveFailed = false;
        awaitedDocuments.Clear();
    }

    static void Save(bool waitIfLocked)
    {
        if (!hasChanges || !TryMergeWithFile(waitIfLocked)) return;

        hasChanges = false;
        var state = new MemoryStream();
        Write(state);
        Volatile.Write(ref newestState, state);
        DiskQueue.Add(WriteNewest);
    }

    /// <summary>
    /// Writes the state from the latest save, unless it has to wait for documents. Earlier saves that are still pending
    /// are skipped.
    /// </summary>
    static void WriteNewest()
    {
        var state = Interlocked.Exchange(ref newestState, null);
        if (state is null) return;

        // Check this only after taking the state. Otherwise, a newer state that has to wait for documents could arrive
        // after the check and be written too early.
        if (!awaitedDocuments.IsEmpty)
        {
            // Put it back, unless there is a newer one by now.
            Interlocked.CompareExchange(ref newestState, state, null);
            return;
        }

        try
        {
            var newFile = FilePath + ".new";
            SafeFile.WriteNewFile(newFile, state.WriteTo, ownerOnly: true);
            SafeFile.Replace(newFile, FilePath, PreviousPath);
            HasSaveFailed = false;
        }
        catch (Exception e) when (SafeFile.IsAccessError(e))
        {
            if (!HasSaveFailed) Log.Error($"Failed to save the preferences, will retry: {e.Message}");
            HasSaveFailed = true;
            hasChanges = true;
        }
    }

    static void Set(string key, object value)
    {
        var isKnown = Entries.TryGetValue(key, out var old);
        if (isKnown && old!.Equals(value)) return;

        Entries[key] = value;
        MarkChanged(key, isFirst: !isKnown);
    }

    static void MarkChanged(string key, bool isFirst = false)
    {
        hasChanges = true;
        if (changesWhileUnreadable is not { } changes) return;

        var isDefault = isFirst && changes.GetValueOrDefault(key);
        changes[key] = isDefault;
    }

    /// <summary>
    /// If the file could not be read before, reads it and applies the changes made since. Returns false if it still
    /// cannot be accessed.
    /// </summary>
    static bool TryMergeWithFile(bool waitIfLocked)
    {
        if (changesWhileUnreadable is not { } changes) return true;

        var currentEntries = Entries;
        var savedEntries = Read(waitIfLocked);
        if (savedEntries is not null)
        {
            foreach (var (key, isDefault) in changes)
            {
                if (isDefault && savedEntries.ContainsKey(key)) continue;

                if (currentEntries.TryGetValue(key, out var value)) savedEntries[key] = value;
                else savedEntries.Remove(key);
            }
            entries = savedEntries;
        }
        return changesWhileUnreadable is null;
    }

    static void Write(Stream stream)
    {
        using var json = new JsonTextWriter(new StreamWriter(stream, leaveOpen: true))
        {
            Formatting = Formatting.Indented,
            FloatFormatHandling = FloatFormatHandling.Symbol,
        };

        json.WriteStartObject();
        foreach (var (key, value) in Entries)
        {
            json.WritePropertyName(key);
            json.WriteValue(value);
        }
        json.WriteEndObject();
    }

    static Dictionary<string, object> ReadAll() => Read(waitIfLocked: true) ?? ReadPrevious();

    /// <summary>
    /// Reads the file, or returns null if it is missing or this fails. A damaged file is moved aside; a locked one is
    /// read again before the next save.
    /// </summary>
    static Dictionary<string, object>? Read(bool waitIfLocked)
    {
        var isFirstAttempt = changesWhileUnreadable is null;
        try
        {
            var read = File.Exists(FilePath) ? ReadEntries(SafeFile.Read(FilePath, waitIfLocked)) : null;
            changesWhileUnreadable = null;
            return read;
        }
        catch (JsonException e)
        {
            changesWhileUnreadable = null;
            Log.Warning($"The preferences file \"{FilePath}\" is damaged and will be moved aside: {e.Message}");
            // Move it away, otherwise the next save would keep the damaged file as the backup.
            Log.Guard(static () => File.Move(FilePath, FilePath + ".unreadable", overwrite: true));
        }
        catch (Exception e) when (SafeFile.IsAccessError(e))
        {
            changesWhileUnreadable ??= [];
            if (isFirstAttempt)
            {
                Log.Warning($"Failed to read the preferences, will retry before the next save: {e.Message}");
            }
        }
        return null;
    }

    static Dictionary<string, object> ReadPrevious()
    {
        try
        {
            return File.Exists(PreviousPath) ? ReadEntries(SafeFile.Read(PreviousPath)) : [];
        }
        catch (Exception e) when (SafeFile.IsAccessError(e) || e is JsonException)
        {
            Log.Warning($"Failed to read the backup of the preferences, starting without any: {e.Message}");
            return [];
        }
    }

    static Dictionary<string, object> ReadEntries(byte[] text)
    {
        using var json = new JsonTextReader(new StreamReader(new MemoryStream(text)));
        json.DateParseHandling = DateParseHandling.None;
        return ReadEntries(json);
    }

    static Dictionary<string, object> ReadEntries(JsonTextReader json)
    {
        var isObject = json.Read() && json.TokenType == JsonToken.StartObject;
        if (!isObject) throw new JsonReaderException("The root is not an object.");

        var result = new Dictionary<string, object>();
        while (json.Read() && json.TokenType != JsonToken.EndObject)
        {
            var key = (string)json.Value!;
            json.Read();
            var value = GetValue(json);
            if (value is not null) result[key] = value;
            else json.Skip();
        }
        if (json.TokenType != JsonToken.EndObject) throw new JsonReaderException("Unexpected end of file.");
        return result;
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
