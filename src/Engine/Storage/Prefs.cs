using System.Collections.Concurrent;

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
    /// <summary>The result of <see cref="Preload"/>, until the entries are first accessed.</summary>
    static Task<LoadedEntries>? preloading;
    /// <summary>
    /// The keys that have been changed, or that <see cref="Has"/> did not find, since the file could not be accessed.
    /// Null if the entries are those of the file. The value is true if the caller has at most set a default after not
    /// finding the key. In that case, a value in the file takes precedence.
    /// </summary>
    static Dictionary<string, bool>? changesWhileUnreadable;
    static bool hasChanges;

    /// <summary>The serialised entries from the latest save. Older ones are no longer written.</summary>
    static volatile MemoryStream? newestState;
    /// <summary>Serialised entries that have to wait for documents. Only used by the disk queue.</summary>
    static MemoryStream? heldState;
    /// <summary>
    /// Documents that must be written to disk before the preferences, which may already refer to them.
    /// </summary>
    static readonly ConcurrentDictionary<object, bool> awaitedDocuments = [];

    static Dictionary<string, object> Entries
    {
        get
        {
            if (entries is not null) return entries;

            var loaded = preloading?.GetAwaiter().GetResult() ?? Load();
            preloading = null;
            if (!loaded.AreFromFile) changesWhileUnreadable = [];
            return entries = loaded.Entries;
        }
    }

    /// <summary>
    /// Starts reading the preferences on another thread. The first access waits until this has finished.
    /// </summary>
    public static void Preload() => preloading ??= Task.Run(Load);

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

    /// <summary>Writes the preferences if they have changed, and waits for the disk.</summary>
    public static void Save()
    {
        Save(waitIfLocked: true);
        DiskQueue.Finish();
    }

    /// <summary>
    /// Writes the current state of the preferences in the background, if they have changed. If this fails, for example
    /// because the disk is full, it is retried.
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
    /// in <see cref="DiskQueue"/>, which may repeat the call if it fails.
    /// </summary>
    public static void ReleaseHold(object documents)
    {
        awaitedDocuments.TryRemove(documents, out _);
        if (heldState is not null) WriteIfNewest(heldState);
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
        heldState = null;
        awaitedDocuments.Clear();
    }

    static void Save(bool waitIfLocked)
    {
        if (!hasChanges || !TryMergeWithFile(waitIfLocked)) return;

        hasChanges = false;
        var state = PrefsFile.Serialize(Entries);
        newestState = state;
        DiskQueue.Add(() => WriteIfNewest(state));
    }

    /// <summary>
    /// Writes serialised entries, unless there are newer ones: these may refer to documents that are still in the disk
    /// queue, so they are written when it is their turn.
    /// </summary>
    static void WriteIfNewest(MemoryStream state)
    {
        if (state != newestState) return;

        if (!awaitedDocuments.IsEmpty)
        {
            heldState = state;
            return;
        }

        PrefsFile.Write(state);
        heldState = null;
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

    /// <summary>Reads the file. If another program has locked it, reads its backup for now.</summary>
    static LoadedEntries Load()
    {
        try
        {
            var saved = PrefsFile.Read(waitIfLocked: true);
            return new(saved ?? PrefsFile.ReadBackup(), AreFromFile: true);
        }
        catch (Exception e) when (SafeFile.IsAccessError(e))
        {
            Log.Warning($"Failed to read the preferences, will retry before the next save: {e.Message}");
            return new(PrefsFile.ReadBackup(), AreFromFile: false);
        }
    }

    /// <summary>
    /// If the file could not be accessed before, reads it now and applies the changes made since. Returns false if it
    /// still cannot be accessed.
    /// </summary>
    static bool TryMergeWithFile(bool waitIfLocked)
    {
        if (changesWhileUnreadable is not { } changes) return true;

        Dictionary<string, object>? savedEntries;
        try { savedEntries = PrefsFile.Read(waitIfLocked); }
        catch (Exception e) when (SafeFile.IsAccessError(e)) { return false; }

        changesWhileUnreadable = null;
        if (savedEntries is null) return true;

        foreach (var (key, isDefault) in changes)
        {
            if (isDefault && savedEntries.ContainsKey(key)) continue;

            if (Entries.TryGetValue(key, out var value)) savedEntries[key] = value;
            else savedEntries.Remove(key);
        }
        entries = savedEntries;
        return true;
    }

    sealed record LoadedEntries(Dictionary<string, object> Entries, bool AreFromFile);
}
