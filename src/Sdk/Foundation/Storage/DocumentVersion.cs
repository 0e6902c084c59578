namespace Corvantis;

/// <summary>
/// A new version of a document on its way to the disk. It is written to a temporary file first and put in place from
/// there, so that a complete version survives a crash.
/// </summary>
sealed class DocumentVersion
{
    /// <summary>Appended to the names of temporary files.</summary>
    public const string TemporarySuffix = ".temp";

    readonly MemoryStream content = new();

    /// <summary>
    /// Whether to replace the document in one step, by moving the temporary file over it. Otherwise the temporary file
    /// is copied over the document and also stays where it is. The server decides this through remote config.
    /// </summary>
    readonly bool replacesByMoving =
        SDK.RemoteConfig.GetBoolWithExplicitDefaultValue("json_move_serialized_files", false);

    /// <summary>Serializes the document. Nothing is written to disk yet.</summary>
    public DocumentVersion(string path, Action<Stream> write)
    {
        Path = path;
        write(content);
    }

    public string Path { get; }

    /// <summary>
    /// The files that will contain this version. The backup comes first, so that a crash cannot leave it older than the
    /// document.
    /// </summary>
    public string[] Files => DocumentBackups.Includes(Path) ? [DocumentBackups.PathOf(Path), Path] : [Path];

    public byte[] GetBytes() => content.ToArray();

    /// <summary>Writes everything that needs disk space, but leaves the old version in place.</summary>
    public void WriteTemporaryFiles()
    {
        foreach (var file in Files) SafeFile.WriteNewFile(file + TemporarySuffix, content.WriteTo, ownerOnly: true);
    }

    /// <summary>Replaces the old version. Can be repeated if it fails.</summary>
    public void ReplaceOldVersion()
    {
        DocumentBackups.Replace(Path);

        var temporaryFile = Path + TemporarySuffix;
        var isCopied = !replacesByMoving && TryCopyOverDocument(temporaryFile);

        // Also move the file if copying has failed, for example because the disk is full. It may be the only complete
        // copy, and the next save would begin by deleting it.
        if (!isCopied) SafeFile.Replace(temporaryFile, Path);
    }

    bool TryCopyOverDocument(string source)
    {
        try
        {
            SafeFile.CopyOver(source, Path);
            return true;
        }
        catch (Exception e) when (SafeFile.IsAccessError(e)) { return false; }
    }
}
