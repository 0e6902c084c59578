using System.Runtime.ExceptionServices;
using Newtonsoft.Json;

namespace Corvantis;

/// <summary>
/// One JSON document on disk: written beside its place and then put there, and read with what a crash may have left in mind.
/// </summary>
public static class DocumentFile
{
    const string Temporary = ".temp", Damaged = ".damaged";
    const int Attempts = 3, RetryMilliseconds = 20;

    static readonly JsonSerializer serializer = JsonSerializer.CreateDefault();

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
    }

    /// <summary>
    /// Saves, as it is now, what also lives in memory. No frame waits for the disk, and one that has no room costs a line in the log:
    /// the next save tries again.
    /// </summary>
    public static void WriteSoon(string path, Action<Stream> write)
    {
        var (content, isMoved) = (new MemoryStream(), IsMoved);
        write(content);
        DiskQueue.Add(() =>
        {
            try { Write(path, content.WriteTo, isMoved); }
            catch (Exception e) when (IsOutOfReach(e))
            {
                Logger.LogError($"[QRVSDK] \"{path}\" could not be saved, the next save tries again: {e.Message}");
            }
        });
    }

    /// <summary>Whether there is a document, also when it was saved this moment.</summary>
    public static bool Exists(string path)
    {
        DiskQueue.Finish();
        return File.Exists(path);
    }

    /// <summary>
    /// Reads a document that exists. When a crash has torn it while its finished successor was being copied over it, the successor is read;
    /// otherwise a damaged document is kept aside, since the next save would overwrite it, and the error is thrown.
    /// </summary>
    public static T? Read<T>(string path)
    {
        if (TryReadWhole<T>(path, out var damage) is { } document) return document;
        if (File.Exists(path + Temporary) && TryReadWhole<T>(path + Temporary, out _) is { } successor)
        {
            // Now, since the next save begins by writing the temporary file anew.
            File.Move(path + Temporary, path, overwrite: true);
            return successor;
        }
        if (damage is null) return default;
        File.Copy(path, path + Damaged, overwrite: true);
        ExceptionDispatchInfo.Throw(damage);
        return default;
    }

    /// <summary>True for what says nothing about the document itself, only that it cannot be reached now.</summary>
    public static bool IsOutOfReach(Exception e) => e is IOException or UnauthorizedAccessException;

    static T? TryReadWhole<T>(string path, out Exception? damage)
    {
        damage = null;
        using var reader = new JsonTextReader(Insist(() => File.OpenText(path)));
        try { return serializer.Deserialize<T>(reader); }
        catch (Exception e) when (!IsOutOfReach(e))
        {
            damage = e;
            return default;
        }
    }

    static void Write(string path, Action<Stream> write, bool isMoved)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        using (var file = File.Create(path + Temporary)) write(file);
        Insist(() =>
        {
            if (isMoved) File.Move(path + Temporary, path, overwrite: true);
            else File.Copy(path + Temporary, path, overwrite: true);
            return path;
        });
    }

    /// <summary>Tries again, for virus scanners and backups hold a file for a moment only.</summary>
    static T Insist<T>(Func<T> access)
    {
        for (var attempt = 1; ; attempt++)
            try { return access(); }
            catch (Exception e) when (IsOutOfReach(e) && attempt < Attempts) { Thread.Sleep(RetryMilliseconds); }
    }
}
