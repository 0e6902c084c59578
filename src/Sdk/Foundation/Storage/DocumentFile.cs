using System.Collections.Concurrent;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Corvantis;

/// <summary>The result of reading a document.</summary>
public enum DocumentState
{
    Intact,
    Missing,
    /// <summary>The content was unusable. If it was on disk, the file has been renamed.</summary>
    Damaged,
    /// <summary>The file cannot be read at the moment, for example because another program has locked it.</summary>
    OutOfReach,
}

/// <summary>
/// Reads and writes JSON documents. Documents that have not been written to disk yet are read from memory.
/// </summary>
public static class DocumentFile
{
    /// <summary>Appended to the names of damaged files.</summary>
    public const string DamagedSuffix = ".damaged";
    const string UnreadSuffix = ".unread";

    static readonly JsonSerializer serializer = JsonSerializer.CreateDefault(
        new() { NullValueHandling = NullValueHandling.Ignore, ContractResolver = NullRemovingResolver.Instance });

    /// <summary>The newest versions of documents that are not on disk yet, by path.</summary>
    static readonly ConcurrentDictionary<string, DocumentVersion> unwritten = [];

    /// <summary>
    /// The paths of documents that were out of reach at the last attempt to read them. The next save must not overwrite
    /// them. Used as a set; the values have no meaning.
    /// </summary>
    static readonly ConcurrentDictionary<string, bool> unread = [];

    static DocumentFile() => Statics.OnReset(static () =>
    {
        unwritten.Clear();
        unread.Clear();
    });

    /// <summary>
    /// Writes a document and waits for the disk. The old version stays in place until the new one is complete.
    /// </summary>
    public static void Write(string path, Action<Stream> write)
    {
        var version = new DocumentVersion(path, write);
        DiskQueue.Finish();
        WriteToDisk(version);

        // If an earlier version could not be written because the disk was full, it is now obsolete.
        unwritten.TryRemove(path, out _);
    }

    /// <summary>
    /// Serializes a document now and writes it in the background, so that no frame waits for the disk. If the disk is
    /// full, this is logged and the write is retried; until it succeeds, the new version exists only in memory.
    /// </summary>
    public static void WriteSoon(string path, Action<Stream> write)
    {
        var version = new DocumentVersion(path, write);
        unwritten[path] = version;
        var isPartOfAtomicSave = AtomicSave.TryAdd(version);
        if (isPartOfAtomicSave) return;

        DiskQueue.Add(() =>
        {
            if (IsNewest(version)) WriteToDisk(version);
        });
    }

    /// <summary>Returns the most recently saved content of a document, or null if there is none.</summary>
    public static byte[]? ReadBytes(string path)
    {
        if (unwritten.TryGetValue(path, out var version)) return version.GetBytes();
        return File.Exists(path) ? SafeFile.Read(path) : null;
    }

    /// <summary>
    /// Reads a document. If it is damaged, for example because a crash interrupted copying, its backup or temporary
    /// file is read instead. If neither is usable, the damaged file is renamed. A document that cannot be accessed is
    /// left as it is: its backup is read instead or, if there is none, the document can be read again later.
    /// </summary>
    public static DocumentState Read<T>(string path, out T? document)
    {
        if (!unwritten.TryGetValue(path, out var version)) return ReadFile(path, out document);
        if (TryParse(new MemoryStream(version.GetBytes()), out document, out var damage)) return DocumentState.Intact;

        Logger.LogError($"[QRVSDK] Failed to deserialize \"{path}\", which is not on disk yet: {damage}");
        return DocumentState.Damaged;
    }

    /// <summary>Deletes a document and its copies, even if it is not on disk yet.</summary>
    public static void Delete(string path)
    {
        // Delete the backup first: if only the backup remained, it would be read in place of the document.
        var backup = DocumentBackups.PathOf(path);
        const string temporary = DocumentVersion.TemporarySuffix;
        string[] files = [backup + temporary, backup, path + temporary, path];

        // Do not wait for the disk if there is nothing to delete.
        var wasUnwritten = unwritten.TryRemove(path, out _);
        if (!wasUnwritten && !Array.Exists(files, File.Exists)) return;

        DiskQueue.Finish();
        foreach (var file in files)
        {
            if (File.Exists(file)) File.Delete(file);
        }
    }

    /// <summary>Deletes a folder of documents, including those that are not on disk yet.</summary>
    public static void DeleteFolder(string folder)
    {
        var start = folder + Path.DirectorySeparatorChar;
        foreach (var path in unwritten.Keys)
        {
            if (path.StartsWith(start, StringComparison.Ordinal)) unwritten.TryRemove(path, out _);
        }

        DiskQueue.Finish();
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    /// <summary>Whether this version still has to be written, and no newer one exists.</summary>
    internal static bool IsNewest(DocumentVersion version) => unwritten.GetValueOrDefault(version.Path) == version;

    /// <summary>Puts a version in place whose temporary files have been written.</summary>
    internal static void Place(DocumentVersion version)
    {
        var path = version.Path;

        // If the existing document could not be read, rename it instead of overwriting it, because its content is
        // unknown.
        if (unread.ContainsKey(path) && File.Exists(path)) SafeFile.Replace(path, path + UnreadSuffix);
        unread.TryRemove(path, out _);

        version.ReplaceOldVersion();
        unwritten.TryRemove(new(path, version));
    }

    /// <summary>Whether a file contains a complete JSON document.</summary>
    internal static bool IsComplete(string path) => TryParse<JToken>(SafeFile.Open(path), out _, out _);

    static void WriteToDisk(DocumentVersion version)
    {
        version.WriteTemporaryFiles();
        Place(version);
    }

    static DocumentState ReadFile<T>(string path, out T? document)
    {
        document = default;
        var isFirstAttempt = !unread.ContainsKey(path);
        try
        {
            // If another program has locked the file, wait briefly, but only at the first attempt.
            var content = File.Exists(path) ? SafeFile.Open(path, waitIfLocked: isFirstAttempt) : null;
            unread.TryRemove(path, out _);

            var damage = "";
            if (content is not null && TryParse(content, out document, out damage))
            {
                DocumentBackups.Renew(path);
                return DocumentState.Intact;
            }

            // The document may also be missing, because a virus scanner or a clean-up tool has removed it.
            if (TryRestoreFrom(DocumentBackups.PathOf(path), path, out document)) return DocumentState.Intact;

            // Do not use the temporary file of a missing document: it may belong to an atomic save that was interrupted
            // before all documents had been written.
            if (content is null) return DocumentState.Missing;
            var temporary = path + DocumentVersion.TemporarySuffix;
            if (TryRestoreFrom(temporary, path, out document)) return DocumentState.Intact;

            Logger.LogError($"[QRVSDK] Failed to deserialize json file \"{path}\"");
            Logger.LogError($"[QRVSDK] Moving the damaged file aside: {damage}");
            SafeFile.Replace(path, path + DamagedSuffix);
            return DocumentState.Damaged;
        }
        catch (Exception e) when (SafeFile.IsAccessError(e))
        {
            unread[path] = true;
            if (isFirstAttempt)
            {
                Logger.LogError($"[QRVSDK] Failed to read json file \"{path}\", keeping it as it is: {e.Message}");
            }
            return TryReadBackup(path, out document) ? DocumentState.Intact : DocumentState.OutOfReach;
        }
    }

    /// <summary>
    /// Reads the backup of a document that is out of reach. Otherwise the game would have to continue without the
    /// document's content, and what the player receives in the meantime would be lost.
    /// </summary>
    static bool TryReadBackup<T>(string path, out T? document)
    {
        document = default;
        var backup = DocumentBackups.PathOf(path);
        if (!DocumentBackups.Includes(path) || !File.Exists(backup)) return false;

        try
        {
            return TryParse(SafeFile.Open(backup, waitIfLocked: false), out document, out _);
        }
        catch (Exception e) when (SafeFile.IsAccessError(e)) { return false; }
    }

    /// <summary>Replaces a document with a copy, if that exists and is complete, and reads it.</summary>
    static bool TryRestoreFrom<T>(string copy, string path, out T? document)
    {
        document = default;
        if (!File.Exists(copy) || !TryParse(SafeFile.Open(copy), out document, out _)) return false;

        SafeFile.Replace(copy, path);
        DocumentBackups.Renew(path);
        return true;
    }

    /// <summary>Parses and closes the stream. Returns false if it contains no document.</summary>
    /// <param name="damage">Describes what is wrong with the content, for the log.</param>
    static bool TryParse<T>(Stream content, out T? document, out string damage)
    {
        document = default;
        damage = "The file is empty.";
        using var reader = new JsonTextReader(new StreamReader(content));
        try
        {
            if (!reader.Read() || reader.TokenType == JsonToken.Null) return false;
            document = serializer.Deserialize<T>(reader);
            return document is not null;
        }
        catch (Exception e) when (!SafeFile.IsAccessError(e))
        {
            damage = e.Message;
            return false;
        }
    }
}
