using System.Text;

namespace Corvantis;

/// <summary>
/// Documents that are saved together: even if the program is killed, either all of them are saved or none. For example,
/// this keeps a payment and the purchase together. Preferences are written afterwards.
/// </summary>
public sealed class AtomicSave
{
    /// <summary>The pending atomic save, or null while documents are written individually.</summary>
    static AtomicSave? pending;

    readonly List<DocumentVersion> versions = [];

    /// <summary>Lists the documents while they are being replaced.</summary>
    readonly string listPath = Path.Combine(Folders.Files, $"together-{Guid.NewGuid():N}.json");

    /// <summary>The number of frames until this save ends, unless it is extended or ends early.</summary>
    int remainingFrames;

    bool hasBeenTried;
    /// <summary>Whether the new versions are on disk, so that only the old ones have to be replaced.</summary>
    bool isPrepared;

    static AtomicSave()
    {
        Statics.OnReset(static () => pending = null);
        DiskQueue.Finishing += static () => pending?.End();
    }

    /// <summary>
    /// Saves all documents that the main thread saves until the end of the next frame as one unit. The atomic save ends
    /// early if other code waits for the <see cref="DiskQueue"/>.
    /// </summary>
    public static void Begin()
    {
        if (pending is null)
        {
            pending = new();
            Prefs.HoldUntilSaved(pending);
            MainThread.Post(pending.CountDown);
        }
        pending.remainingFrames = 2;   // includes the next frame, because some objects save only once per frame
    }

    /// <summary>
    /// Completes atomic saves that were interrupted while their documents were being replaced. Call this before reading
    /// any document.
    /// </summary>
    public static void Recover()
    {
        // Includes "together.json", which earlier versions of the game wrote.
        foreach (var list in Directory.GetFiles(Folders.Files, "together*.json"))
        {
            // If the list cannot be read at the moment, the next launch tries again.
            if (DocumentFile.Read<string[]>(list, out var names) != DocumentState.Intact) continue;

            foreach (var name in names!) RecoverFile(name);
            File.Delete(list);
        }

        // If the game was killed while it was writing a list, no document had been replaced yet.
        foreach (var unfinishedList in Directory.GetFiles(Folders.Files, "together*.new")) File.Delete(unfinishedList);
    }

    /// <summary>Adds a document to the pending atomic save. Returns false if it must be written individually.</summary>
    internal static bool TryAdd(DocumentVersion version)
    {
        if (pending is null || !MainThread.IsCurrent) return false;

        pending.versions.RemoveAll(older => older.Path == version.Path);
        pending.versions.Add(version);
        return true;
    }

    static void RecoverFile(string name)
    {
        if (!SafeFile.TryResolve(Folders.Files, name, out var path)) return;

        // A temporary file can be incomplete if it belongs to a later save that was interrupted.
        var temporary = path + DocumentVersion.TemporarySuffix;
        if (File.Exists(temporary) && DocumentFile.IsComplete(temporary)) SafeFile.Replace(temporary, path);
    }

    void CountDown()
    {
        remainingFrames--;
        if (remainingFrames > 0) MainThread.Post(CountDown);
        else if (pending == this) End();
    }

    void End()
    {
        pending = null;
        DiskQueue.Add(Write);
    }

    /// <summary>Writes the documents. The disk queue repeats this until it succeeds.</summary>
    void Write()
    {
        // The first attempt also writes documents that have been saved again in the meantime, because the other
        // documents may depend on them. Later attempts skip documents that are already in place or have a newer
        // version.
        if (hasBeenTried) versions.RemoveAll(static version => !DocumentFile.IsNewest(version));
        hasBeenTried = true;

        if (!isPrepared && versions.Count > 0) Prepare();
        foreach (var version in versions) DocumentFile.Place(version);
        if (isPrepared) File.Delete(listPath);

        Prefs.ReleaseHold(this);
    }

    /// <summary>Writes everything that needs disk space, so that a full disk cannot stop the save halfway.</summary>
    void Prepare()
    {
        foreach (var version in versions) version.WriteTemporaryFiles();
        WriteList();
        isPrepared = true;
    }

    void WriteList()
    {
        var folder = Path.GetDirectoryName(listPath)!;
        var files = versions.SelectMany(static version => version.Files);
        string[] names = [.. files.Select(file => Path.GetRelativePath(folder, file))];
        var text = Encoding.UTF8.GetBytes(JSON.Serialize(names));
        SafeFile.Write(listPath, file => file.Write(text), ownerOnly: true);
    }
}
