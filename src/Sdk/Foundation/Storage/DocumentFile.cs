using System.Collections.Concurrent;
using System.IO.Enumeration;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Corvantis;

/// <summary>The result of reading a document.</summary>
public enum DocumentState
{
    Intact,
    Missing,
    /// <summary>The content was unusable, and the file has been renamed.</summary>
    Damaged,
    /// <summary>The file cannot be read at the moment, for example because another program has locked it.</summary>
    OutOfReach,
}

/// <summary>
/// Reads and writes JSON documents. A new version is written to a temporary file first, so that a complete version
/// survives a crash. Documents that have not been written to disk yet are read from memory.
/// </summary>
public static class DocumentFile
{
    /// <summary>Appended to the names of damaged files.</summary>
    public const string Damaged = ".damaged";
    const string Temporary = ".temp";
    const string Backup = ".spare";
    const string Unread = ".unread";

    static readonly JsonSerializer serializer = JsonSerializer.CreateDefault(
        new() { NullValueHandling = NullValueHandling.Ignore, ContractResolver = NullRemovingResolver.Instance });

    /// <summary>Saved documents that are not on disk yet, by path.</summary>
    static readonly ConcurrentDictionary<string, MemoryStream> unwritten = [];

    /// <summary>Documents that could not be read at the last attempt. The next save must not overwrite them.</summary>
    static readonly ConcurrentDictionary<string, bool> unread = [];

    /// <summary>Name patterns of documents that have a backup.</summary>
    static string[] backedUpNames = [];

    /// <summary>
    /// The documents of the pending atomic save, by path; null while documents are written individually.
    /// </summary>
    static Dictionary<string, MemoryStream>? atomicSave;

    /// <summary>The number of frames until the atomic save ends, unless it is extended or ends early.</summary>
    static int framesUntilAtomicSave;

    static DocumentFile()
    {
        Statics.OnReset(static () =>
        {
            unwritten.Clear();
            unread.Clear();
            backedUpNames = [];
            atomicSave = null;
            framesUntilAtomicSave = 0;
        });
        DiskQueue.Finishing += CommitAtomicSave;
    }

    /// <summary>The file that lists the documents of an atomic save while they are being replaced.</summary>
    static string AtomicSaveListPath => Path.Combine(Folders.Files, "together.json");

    /// <summary>
    /// Whether the remote config allows a document to be replaced in one step, by moving the temporary file over it.
    /// Otherwise the temporary file is copied over the document if possible, and left behind.
    /// </summary>
    static bool ReplacesByMoving =>
        SDK.RemoteConfig.GetBoolWithExplicitDefaultValue("json_move_serialized_files", false);

    /// <summary>
    /// Writes a document and waits for the disk. The old version stays in place until the new one is complete.
    /// </summary>
    public static void Write(string path, Action<Stream> write)
    {
        DiskQueue.Finish();
        Write(path, write, ReplacesByMoving);
        unwritten.TryRemove(path, out _);   // earlier versions that are still waiting for the disk are now obsolete
    }

    /// <summary>
    /// Serializes a document now and writes it in the background, so that no frame waits for the disk. If the disk is
    /// full, this is logged and the write is retried; until it succeeds, the new version exists only in memory.
    /// </summary>
    public static void WriteSoon(string path, Action<Stream> write)
    {
        var content = new MemoryStream();
        var byMoving = ReplacesByMoving;
        write(content);
        unwritten[path] = content;

        if (atomicSave is { } documents && MainThread.IsCurrent)
        {
            documents[path] = content;
            return;
        }

        DiskQueue.Add(() =>
        {
            if (!IsNewest(path, content)) return;

            Write(path, content.WriteTo, byMoving);
            unwritten.TryRemove(new(path, content));
        });
    }

    /// <summary>
    /// Combines the <see cref="WriteSoon"/> calls on the main thread until the end of the next frame into one atomic
    /// save: even if the program is killed, either all of these documents are saved or none. For example, this keeps a
    /// payment and the purchase together. Preferences are written afterwards. The atomic save ends early if other code
    /// waits for the <see cref="DiskQueue"/>.
    /// </summary>
    public static void BeginAtomicSave()
    {
        if (atomicSave is null)
        {
            atomicSave = [];
            Prefs.HoldUntilSaved(atomicSave);
        }
        if (framesUntilAtomicSave == 0) MainThread.Post(CountDownAtomicSave);
        framesUntilAtomicSave = 2;   // includes the next frame, because some objects save only once per frame
    }

    /// <summary>
    /// Keeps backups of all documents whose names match these patterns ("*" is a wildcard). A backup is read if its
    /// document is damaged or missing. It is updated with each save, because restoring an older one would undo changes
    /// that other documents rely on.
    /// </summary>
    public static void KeepBackups(params string[] names) => backedUpNames = names;

    /// <summary>
    /// Completes an atomic save that was interrupted while its documents were being replaced. Call this before reading
    /// any document.
    /// </summary>
    public static void RecoverAtomicSave()
    {
        if (Read<string[]>(AtomicSaveListPath, out var names) != DocumentState.Intact) return;

        foreach (var name in names!)
        {
            if (!SafeFile.TryResolve(Folders.Files, name + Temporary, out var temporary)) continue;
            if (!File.Exists(temporary)) continue;

            // Skip incomplete temporary files, which belong to a later save that was interrupted.
            var isComplete = TryParse<JToken>(SafeFile.Open(temporary), out _, out _);
            if (isComplete) SafeFile.Replace(temporary, temporary[..^Temporary.Length]);
        }
        File.Delete(AtomicSaveListPath);
    }

    static void CountDownAtomicSave()
    {
        framesUntilAtomicSave--;
        if (framesUntilAtomicSave > 0) MainThread.Post(CountDownAtomicSave);
        else CommitAtomicSave();
    }

    static void CommitAtomicSave()
    {
        if (atomicSave is not { } documents) return;

        atomicSave = null;
        if (documents.Count == 0)
        {
            DiskQueue.Add(() => Prefs.ReleaseHold(documents));
            return;
        }

        var byMoving = ReplacesByMoving;
        var listPath = AtomicSaveListPath;
        var folder = Folders.Files;
        var isFirstTry = true;
        var isPrepared = false;
        DiskQueue.Add(() =>
        {
            // The first attempt also writes documents that have been saved again in the meantime, because the other
            // documents may depend on them. Retries skip these.
            KeyValuePair<string, MemoryStream>[] due =
                [.. documents.Where(document => isFirstTry || IsNewest(document.Key, document.Value))];
            isFirstTry = false;

            if (!isPrepared)
            {
                // First write everything that needs disk space, so that a full disk cannot stop the save halfway.
                foreach (var (path, content) in due) WriteTemporary(path, content.WriteTo);
                WriteAtomicSaveList(listPath, folder, due.Select(static document => document.Key));
                isPrepared = true;
            }

            foreach (var (path, content) in due)
            {
                Place(path, byMoving);
                unwritten.TryRemove(new(path, content));
            }

            File.Delete(listPath);
            Prefs.ReleaseHold(documents);
        });
    }

    /// <summary>Lists the files that an atomic save replaces, relative to the folder.</summary>
    static void WriteAtomicSaveList(string listPath, string folder, IEnumerable<string> documentPaths)
    {
        var files = documentPaths.SelectMany(CopiesOf);
        string[] names = [.. files.Select(file => Path.GetRelativePath(folder, file))];
        var text = Encoding.UTF8.GetBytes(JSON.Serialize(names));
        SafeFile.Write(listPath, file => file.Write(text), ownerOnly: true);
    }

    /// <summary>Whether this content of a document still has to be written, and no newer one exists.</summary>
    static bool IsNewest(string path, MemoryStream content) => unwritten.GetValueOrDefault(path) == content;

    /// <summary>Returns the most recently saved text of a document, or null if there is none.</summary>
    public static byte[]? ReadBytes(string path)
    {
        if (unwritten.TryGetValue(path, out var content)) return content.ToArray();
        return File.Exists(path) ? SafeFile.Read(path) : null;
    }

    /// <summary>
    /// Reads a document. If it is damaged, for example because a crash interrupted copying, its backup or temporary
    /// file is read instead. If neither is usable, the damaged file is renamed. A document that cannot be accessed is
    /// left as it is and can be read again later.
    /// </summary>
    public static DocumentState Read<T>(string path, out T? document)
    {
        document = default;
        var isFirstAttempt = !unread.ContainsKey(path);
        try
        {
            // If another program has locked the file, wait briefly, but only at the first attempt.
            var text = OpenNewest(path, waitIfLocked: isFirstAttempt);
            if (!unwritten.ContainsKey(path)) unread.TryRemove(path, out _);

            if (text is null)
            {
                // Use the backup: a virus scanner or a clean-up tool may have removed the document.
                var isFound = TryRestoreFrom(path + Backup, path, out document);
                return isFound ? DocumentState.Intact : DocumentState.Missing;
            }

            if (TryParse(text, out document, out var damage))
            {
                RenewBackup(path);
                return DocumentState.Intact;
            }

            // Restore the document now, because the next save overwrites the temporary file.
            if (TryRestoreFrom(path + Backup, path, out document)) return DocumentState.Intact;
            if (TryRestoreFrom(path + Temporary, path, out document)) return DocumentState.Intact;

            Logger.LogError($"[QRVSDK] Failed to deserialize json file \"{path}\"");
            Logger.LogError($"[QRVSDK] Moving the damaged file aside: {damage}");
            SafeFile.Replace(path, path + Damaged);
            return DocumentState.Damaged;
        }
        catch (Exception e) when (SafeFile.IsAccessError(e))
        {
            unread[path] = true;
            if (isFirstAttempt)
            {
                Logger.LogError($"[QRVSDK] Failed to read json file \"{path}\", keeping it as it is: {e.Message}");
            }
            return DocumentState.OutOfReach;
        }
    }

    /// <summary>Deletes a document and its copies, even if it is not on disk yet.</summary>
    public static void Delete(string path)
    {
        // Delete the backup first: if only the backup remained, it would be read in place of the document.
        string[] copies = [path + Backup + Temporary, path + Backup, path + Temporary, path];

        // Do not wait for the disk if there is nothing to delete.
        var wasUnwritten = unwritten.TryRemove(path, out _);
        if (!wasUnwritten && !Array.Exists(copies, File.Exists)) return;

        DiskQueue.Finish();
        foreach (var copy in copies)
        {
            if (File.Exists(copy)) File.Delete(copy);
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

    /// <summary>Opens the most recently saved version of a document, or returns null if there is none.</summary>
    static Stream? OpenNewest(string path, bool waitIfLocked)
    {
        if (unwritten.TryGetValue(path, out var content)) return new MemoryStream(content.ToArray());
        return File.Exists(path) ? SafeFile.Open(path, waitIfLocked) : null;
    }

    /// <summary>Reads a copy of a document, if it exists and is complete, and restores the document from it.</summary>
    static bool TryRestoreFrom<T>(string copy, string path, out T? document)
    {
        document = default;
        if (!File.Exists(copy) || !TryParse(SafeFile.Open(copy), out document, out _)) return false;

        if (!TryCopy(copy, path)) SafeFile.Replace(copy, path);
        return true;
    }

    /// <summary>
    /// Recreates the backup of an intact document if the backup is missing or different. This cannot wait for the next
    /// save, because some documents are rarely or never saved again, such as those of past months.
    /// </summary>
    static void RenewBackup(string path)
    {
        if (unwritten.ContainsKey(path) || !IsBackedUp(path)) return;

        DiskQueue.Add(() =>
        {
            try
            {
                if (!File.Exists(path)) return;

                var document = SafeFile.Read(path);
                var backup = path + Backup;
                var isUpToDate = File.Exists(backup) && document.AsSpan().SequenceEqual(SafeFile.Read(backup));
                if (isUpToDate) return;

                SafeFile.Write(backup, copy => copy.Write(document), ownerOnly: true);
            }
            catch (Exception e) when (SafeFile.IsAccessError(e)) { }   // retried when the document is next read
        });
    }

    /// <summary>Parses and closes the stream.</summary>
    static bool TryParse<T>(Stream text, out T? document, out string damage)
    {
        document = default;
        damage = "The file is empty.";
        using var reader = new JsonTextReader(new StreamReader(text));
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

    static void Write(string path, Action<Stream> write, bool byMoving)
    {
        WriteTemporary(path, write);
        Place(path, byMoving);
    }

    /// <summary>
    /// Returns the paths to write, with the backup first, so that a crash cannot leave it older than the document.
    /// </summary>
    static string[] CopiesOf(string path) => IsBackedUp(path) ? [path + Backup, path] : [path];

    static bool IsBackedUp(string path)
    {
        var documentName = Path.GetFileNameWithoutExtension(path);
        return Array.Exists(backedUpNames, name => FileSystemName.MatchesSimpleExpression(name, documentName));
    }

    static void WriteTemporary(string path, Action<Stream> write)
    {
        foreach (var copy in CopiesOf(path)) SafeFile.WriteNewFile(copy + Temporary, write, ownerOnly: true);
    }

    static void Place(string path, bool byMoving)
    {
        // If the existing document could not be read, rename it instead of overwriting it, because its content is
        // unknown.
        if (unread.ContainsKey(path) && File.Exists(path)) SafeFile.Replace(path, path + Unread);
        unread.TryRemove(path, out _);

        MoveBackupIntoPlace(path + Backup);
        if (byMoving || !TryCopy(path + Temporary, path)) SafeFile.Replace(path + Temporary, path);
    }

    /// <summary>
    /// Replaces a backup. Failures are logged, not thrown, because the document itself must be written in any case.
    /// </summary>
    static void MoveBackupIntoPlace(string backup)
    {
        if (!File.Exists(backup + Temporary)) return;

        try { SafeFile.Replace(backup + Temporary, backup); }
        catch (Exception e) when (SafeFile.IsAccessError(e))
        {
            Logger.LogError($"[QRVSDK] Failed to update the backup copy \"{backup}\": {e.Message}");
        }
    }

    /// <summary>
    /// Copies a complete file over a document. Returns false if this fails, for example because the disk is full. The
    /// caller must then move the file instead, which needs no disk space. The file must not stay where it is: it may be
    /// the only complete copy, and the next save would begin by deleting it.
    /// </summary>
    static bool TryCopy(string source, string path)
    {
        try
        {
            SafeFile.CopyOver(source, path);
            return true;
        }
        catch (Exception e) when (SafeFile.IsAccessError(e)) { return false; }
    }
}
