namespace Corvantis;

/// <summary>
/// A new version of a document on its way to the disk. It is written to a temporary file first and put in place from
/// there, so that a complete version survives a crash.
/// </summary>
sealed class DocumentVersion
{
    public const string Temporary = ".temp";

    readonly MemoryStream text = new();

    /// <summary>
    /// Whether the remote config allows the document to be replaced in one step, by moving the temporary file over it.
    /// Otherwise the temporary file is copied over the document if possible, and left behind.
    /// </summary>
    readonly bool replacesByMoving =
        SDK.RemoteConfig.GetBoolWithExplicitDefaultValue("json_move_serialized_files", false);

    /// <summary>Serializes the document. Nothing is written to disk yet.</summary>
    public DocumentVersion(string path, Action<Stream> write)
    {
        Path = path;
        write(text);
    }

    public string Path { get; }

    /// <summary>
    /// The files that will contain this version. The backup comes first, so that a crash cannot leave it older than the
    /// document.
    /// </summary>
    public string[] Files => DocumentBackups.Includes(Path) ? [DocumentBackups.PathOf(Path), Path] : [Path];

    public byte[] GetText() => text.ToArray();

    /// <summary>Writes everything that needs disk space, but leaves the old version in place.</summary>
    public void WriteTemporaryFiles()
    {
        foreach (var file in Files) SafeFile.WriteNewFile(file + Temporary, text.WriteTo, ownerOnly: true);
    }

    /// <summary>Replaces the old version. Can be repeated if it fails.</summary>
    public void ReplaceOldVersion()
    {
        DocumentBackups.Replace(Path);

        var temporary = Path + Temporary;
        if (replacesByMoving || !TryCopy(temporary, Path)) SafeFile.Replace(temporary, Path);
    }

    /// <summary>
    /// Copies a complete file over the document. Returns false if this fails, for example because the disk is full. The
    /// caller must then move the file instead, which needs no disk space. The file must not stay where it is: it may be
    /// the only complete copy, and the next save would begin by deleting it.
    /// </summary>
    static bool TryCopy(string source, string document)
    {
        try
        {
            SafeFile.CopyOver(source, document);
            return true;
        }
        catch (Exception e) when (SafeFile.IsAccessError(e)) { return false; }
    }
}
