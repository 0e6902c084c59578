using System.Collections.Concurrent;
using System.IO.Enumeration;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Corvantis;

/// <summary>What came of reading a document.</summary>
public enum DocumentState
{
    Whole,
    Missing,
    /// <summary>It holds nothing that can be used, and was put aside.</summary>
    Damaged,
    /// <summary>Nobody knows what it holds, since another program has it or the disk fails.</summary>
    OutOfReach,
}

/// <summary>
/// One JSON document on disk: written beside its place and then put there, and read with what a crash may have left in mind. No frame
/// waits for the disk: what is still on its way there is read from memory.
/// </summary>
public static class DocumentFile
{
    /// <summary>Ends the name of what was put aside.</summary>
    public const string Damaged = ".damaged";
    const string Temporary = ".temp", Spare = ".spare", Unread = ".unread";

    static readonly JsonSerializer serializer = JsonSerializer.CreateDefault(
        new() { NullValueHandling = NullValueHandling.Ignore, ContractResolver = NullsLeftOut.Instance });

    /// <summary>What was saved and is not on disk yet, by path.</summary>
    static readonly ConcurrentDictionary<string, MemoryStream> underway = [];
    /// <summary>Documents that were out of reach when they were last read: the next save must not write over them.</summary>
    static readonly ConcurrentDictionary<string, bool> unread = [];

    /// <summary>The names of documents that are kept twice.</summary>
    static string[] spared = [];

    /// <summary>What is being saved as one, by path; null while each document goes to the disk by itself.</summary>
    static Dictionary<string, MemoryStream>? together;
    /// <summary>How many frames that still takes.</summary>
    static int framesTogether;

    static DocumentFile()
    {
        Statics.OnReset(static () =>
        {
            underway.Clear();
            unread.Clear();
            (spared, together, framesTogether) = ([], null, 0);
        });
        DiskQueue.Finishing += CloseTogether;
    }

    /// <summary>Names documents that belong together, from when all of them are whole beside their places until all are in them.</summary>
    static string TogetherPath => Path.Combine(Folders.Files, "together.json");

    /// <summary>
    /// Finished documents replace the old ones in one step; the remote switch goes back to copying,
    /// which leaves the temporary file beside them.
    /// </summary>
    static bool IsMoved => SDK.RemoteConfig.GetBoolWithExplicitDefaultValue("json_move_serialized_files", false);

    /// <summary>Writes a whole document; until it is complete the one before stays in place.</summary>
    public static void Write(string path, Action<Stream> write)
    {
        DiskQueue.Finish();
        Write(path, write, IsMoved);
        underway.TryRemove(path, out _);   // what the disk refused before is out of date only now
    }

    /// <summary>
    /// Saves, as it is now, what also lives in memory. No frame waits for the disk, and one that has no room costs a line in the log.
    /// </summary>
    public static void WriteSoon(string path, Action<Stream> write)
    {
        var (content, isMoved) = (new MemoryStream(), IsMoved);
        write(content);
        underway[path] = content;
        if (together is { } others && MainThread.IsCurrent)
        {
            others[path] = content;
            return;
        }
        DiskQueue.Add(() =>
        {
            if (!underway.TryGetValue(path, out var newest) || newest != content) return;
            Write(path, content.WriteTo, isMoved);
            underway.TryRemove(new(path, content));
        });
    }

    /// <summary>
    /// From now until the next frame ends all that is saved soon belongs together: a program that is killed leaves all of it or nothing. So
    /// a payment is never on disk without what it paid for. Preferences follow when all of it is there.
    /// </summary>
    public static void KeepTogether()
    {
        if (together is null) Prefs.WaitFor(together = []);
        if (framesTogether == 0) MainThread.Post(EndFrameTogether);
        framesTogether = 2;   // who saves once a frame does so in the next one
    }

    /// <summary>
    /// Keeps spare copies of the documents with these names, in which a "*" stands for anything. A copy is read when its document turns out
    /// to be damaged or gone. It is as new as the document: an older one would take back what other documents know to be done.
    /// </summary>
    public static void KeepSpares(params string[] names) => spared = names;

    /// <summary>Puts documents into their places that a killed program was placing as one. Call it before any of them is read.</summary>
    public static void FinishTogether()
    {
        if (Read<string[]>(TogetherPath, out var names) != DocumentState.Whole) return;
        foreach (var name in names!)
            // One that is not whole was being written anew when the program was killed.
            if (SafeFile.TryInside(Folders.Files, name + Temporary, out var beside) && File.Exists(beside)
                && TryParse<JToken>(SafeFile.Open(beside), out _, out _)) SafeFile.Replace(beside, beside[..^Temporary.Length]);
        File.Delete(TogetherPath);
    }

    static void EndFrameTogether()
    {
        if (--framesTogether > 0) MainThread.Post(EndFrameTogether);
        else CloseTogether();
    }

    static void CloseTogether()
    {
        if (together is not { } documents) return;
        together = null;
        if (documents.Count == 0)
        {
            DiskQueue.Add(() => Prefs.GoOnAfter(documents));
            return;
        }
        var (isMoved, isFirstTry, areBeside, allPath, folder) = (IsMoved, true, false, TogetherPath, Folders.Files);
        DiskQueue.Add(() =>
        {
            // At first also what was saved anew meanwhile, as the others may need it; later only what is still the newest.
            KeyValuePair<string, MemoryStream>[] due = [.. documents.Where(document => isFirstTry || IsNewest(document))];
            isFirstTry = false;
            if (!areBeside)
            {
                // All that needs room on the disk comes before the first of them changes.
                foreach (var (path, content) in due) WriteBeside(path, content.WriteTo);
                string[] names =
                    [.. from document in due from copy in CopiesOf(document.Key) select Path.GetRelativePath(folder, copy)];
                SafeFile.Write(allPath, file => file.Write(Encoding.UTF8.GetBytes(JSON.Serialize(names))), ownerOnly: true);
                areBeside = true;
            }
            foreach (var (path, content) in due)
            {
                Place(path, isMoved);
                underway.TryRemove(new(path, content));
            }
            File.Delete(allPath);
            Prefs.GoOnAfter(documents);
        });

        static bool IsNewest(KeyValuePair<string, MemoryStream> document) => underway.GetValueOrDefault(document.Key) == document.Value;
    }

    /// <summary>The text of a document as it was saved last; null when there is none.</summary>
    public static byte[]? ReadBytes(string path) =>
        underway.TryGetValue(path, out var content) ? content.ToArray()
        : File.Exists(path) ? SafeFile.Read(path)
        : null;

    /// <summary>
    /// Reads a document. When a crash has torn it while its finished successor was being copied over it, the successor is read. A
    /// damaged document is put aside; one that is out of reach stays as it is, and may be read again at any time.
    /// </summary>
    public static DocumentState Read<T>(string path, out T? document)
    {
        document = default;
        var isKnown = !unread.ContainsKey(path);
        try
        {
            // The first reader waits a moment for whoever holds the file, and those who ask again do not.
            var text = underway.TryGetValue(path, out var content) ? new MemoryStream(content.ToArray())
                : File.Exists(path) ? SafeFile.Open(path, patiently: isKnown)
                : null;
            if (!underway.ContainsKey(path)) unread.TryRemove(path, out _);
            // A program that guards or tidies the disk may have taken the file away.
            if (text is null) return TryReadInstead(path + Spare, path, out document) ? DocumentState.Whole : DocumentState.Missing;
            if (TryParse(text, out document, out var damage))
            {
                RenewSpare(path);
                return DocumentState.Whole;
            }
            // Now, since the next save begins by writing the temporary file anew.
            if (TryReadInstead(path + Spare, path, out document) || TryReadInstead(path + Temporary, path, out document))
                return DocumentState.Whole;
            Logger.LogError($"[QRVSDK] Failed to deserialize json file \"{path}\"");
            Logger.LogError($"[QRVSDK] It is put aside: {damage}");
            SafeFile.Replace(path, path + Damaged);
            return DocumentState.Damaged;
        }
        catch (Exception e) when (SafeFile.IsOutOfReach(e))
        {
            unread[path] = true;
            if (isKnown)
                Logger.LogError($"[QRVSDK] Failed to reach json file \"{path}\", it is read again before it is saved: {e.Message}");
            return DocumentState.OutOfReach;
        }
    }

    /// <summary>Deletes a document, also one that was saved this moment.</summary>
    public static void Delete(string path)
    {
        // The spare goes first: alone it would be read in the place of the document.
        string[] copies = [path + Spare + Temporary, path + Spare, path + Temporary, path];
        // Nobody waits for the disk for the sake of a document that there never was.
        if (!underway.TryRemove(path, out _) && !Array.Exists(copies, File.Exists)) return;
        DiskQueue.Finish();
        foreach (var copy in copies)
            if (File.Exists(copy)) File.Delete(copy);
    }

    /// <summary>Deletes a folder of documents in the same way.</summary>
    public static void DeleteFolder(string folder)
    {
        foreach (var path in underway.Keys)
            if (path.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal)) underway.TryRemove(path, out _);
        DiskQueue.Finish();
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    /// <summary>Reads a copy of a document and puts it in its place, if it is there and whole. So there are two of it again.</summary>
    static bool TryReadInstead<T>(string copy, string path, out T? document)
    {
        document = default;
        if (!File.Exists(copy) || !TryParse(SafeFile.Open(copy), out document, out _)) return false;
        if (!TryCopy(copy, path)) SafeFile.Replace(copy, path);
        return true;
    }

    /// <summary>
    /// Makes the spare copy of a whole document anew where it is missing or another: some documents are seldom saved or never again, such as
    /// those of past months.
    /// </summary>
    static void RenewSpare(string path)
    {
        if (underway.ContainsKey(path) || !IsSpared(path)) return;
        DiskQueue.Add(() =>
        {
            try
            {
                if (!File.Exists(path)) return;
                var (document, spare) = (SafeFile.Read(path), path + Spare);
                if (File.Exists(spare) && document.AsSpan().SequenceEqual(SafeFile.Read(spare))) return;
                SafeFile.Write(spare, copy => copy.Write(document), ownerOnly: true);
            }
            catch (Exception e) when (SafeFile.IsOutOfReach(e)) { }   // whoever reads the document next tries again
        });
    }

    /// <summary>Closes the text.</summary>
    static bool TryParse<T>(Stream text, out T? document, out string damage)
    {
        (document, damage) = (default, "It is empty.");
        using var reader = new JsonTextReader(new StreamReader(text));
        try
        {
            // Without a look at the first word an empty file would be a number, which is 0.
            if (!reader.Read() || reader.TokenType == JsonToken.Null) return false;
            document = serializer.Deserialize<T>(reader);
            return document is not null;
        }
        catch (Exception e) when (!SafeFile.IsOutOfReach(e))
        {
            damage = e.Message;
            return false;
        }
    }

    static void Write(string path, Action<Stream> write, bool isMoved)
    {
        WriteBeside(path, write);
        Place(path, isMoved);
    }

    /// <summary>The spare copy comes first wherever both are written, so that it is never the older one.</summary>
    static string[] CopiesOf(string path) => IsSpared(path) ? [path + Spare, path] : [path];

    static bool IsSpared(string path) =>
        Array.Exists(spared, name => FileSystemName.MatchesSimpleExpression(name, Path.GetFileNameWithoutExtension(path.AsSpan())));

    static void WriteBeside(string path, Action<Stream> write)
    {
        foreach (var copy in CopiesOf(path)) SafeFile.WriteWhole(copy + Temporary, write, ownerOnly: true);
    }

    static void Place(string path, bool isMoved)
    {
        // Its owner wants another document in its place, which is no reason to lose what nobody has seen.
        if (unread.ContainsKey(path) && File.Exists(path)) SafeFile.Replace(path, path + Unread);
        unread.TryRemove(path, out _);
        PlaceSpare(path + Spare);
        if (isMoved || !TryCopy(path + Temporary, path)) SafeFile.Replace(path + Temporary, path);
    }

    /// <summary>A copy that cannot be replaced is no reason to keep the document itself from the disk.</summary>
    static void PlaceSpare(string spare)
    {
        if (!File.Exists(spare + Temporary)) return;
        try { SafeFile.Replace(spare + Temporary, spare); }
        catch (Exception e) when (SafeFile.IsOutOfReach(e))
        {
            Logger.LogError($"[QRVSDK] The spare copy \"{spare}\" stays an old one: {e.Message}");
        }
    }

    /// <summary>
    /// False when the disk was full halfway. The next save begins by deleting the only whole copy, so that one has to be moved, which needs
    /// no room.
    /// </summary>
    static bool TryCopy(string whole, string path)
    {
        try
        {
            SafeFile.CopyOver(whole, path);
            return true;
        }
        catch (Exception e) when (SafeFile.IsOutOfReach(e)) { return false; }
    }
}
