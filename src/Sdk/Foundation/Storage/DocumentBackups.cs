using System.IO.Enumeration;

namespace Corvantis;

/// <summary>
/// Keeps copies of the most valuable documents, which are read if a document is damaged, missing or locked. A backup is
/// updated with each save, because restoring an older one would undo changes that other documents rely on.
/// </summary>
public static class DocumentBackups
{
    static string[] namePatterns = [];

    static DocumentBackups() => Statics.OnReset(static () => namePatterns = []);

    /// <summary>
    /// Sets which documents have backups: those whose names match one of the patterns, in which "*" is a wildcard.
    /// </summary>
    public static void Keep(params string[] patterns) => namePatterns = patterns;

    /// <summary>Whether a backup of this document is kept.</summary>
    internal static bool Includes(string path)
    {
        var name = Path.GetFileNameWithoutExtension(path);
        return Array.Exists(namePatterns, pattern => FileSystemName.MatchesSimpleExpression(pattern, name));
    }

    internal static string PathOf(string path) => path + ".spare";

    /// <summary>
    /// Replaces a document's backup with its temporary file, if there is one. Failures are logged, not thrown, because
    /// the document itself must be written in any case.
    /// </summary>
    internal static void Replace(string path)
    {
        var backup = PathOf(path);
        var newBackup = backup + DocumentVersion.TemporarySuffix;
        if (!File.Exists(newBackup)) return;

        try { SafeFile.Replace(newBackup, backup); }
        catch (Exception e) when (SafeFile.IsAccessError(e))
        {
            Logger.LogError($"[QRVSDK] Failed to update the backup copy \"{backup}\": {e.Message}");
        }
    }

    /// <summary>
    /// Recreates the backup of an intact document in the background, if it is missing or different. This cannot wait
    /// for the next save, because some documents are rarely or never saved again, such as those of past months.
    /// </summary>
    internal static void Renew(string path)
    {
        if (!Includes(path)) return;

        DiskQueue.Add(() =>
        {
            try
            {
                if (!File.Exists(path)) return;

                var document = SafeFile.Read(path);
                var backup = PathOf(path);
                var isUpToDate = File.Exists(backup) && document.AsSpan().SequenceEqual(SafeFile.Read(backup));
                if (!isUpToDate) SafeFile.Write(backup, copy => copy.Write(document), ownerOnly: true);
            }
            catch (Exception e) when (SafeFile.IsAccessError(e))
            {
                // Ignored, because this is repeated whenever the document is read.
            }
        });
    }
}
