using System.Text;
using Zorvane.Engine;

namespace Zorvane.Desktop;

/// <summary>
/// Writes to standard error and to a log file, because most players never see the former. Text that cannot be written
/// is dropped.
/// </summary>
sealed class LogFile(TextWriter console, string path) : TextWriter
{
    const int MaxFileBytes = 1 << 20;

    readonly StringBuilder unsaved = new();
    FileStream? file;

    public override Encoding Encoding => console.Encoding;

    public override void Write(char character) => Write(character.ToString());

    public override void Write(string? text)
    {
        WriteToFileOnly(text);
        try { console.Write(text); }
        catch (Exception e) when (SafeFile.IsAccessError(e)) { }   // for example because the terminal was closed
    }

    public void WriteToFileOnly(string? text)
    {
        lock (unsaved)
        {
            if (unsaved.Length == 0) DiskQueue.Add(Save);
            if (unsaved.Length < MaxFileBytes) unsaved.Append(text);   // the disk may hang
        }
    }

    protected override void Dispose(bool disposing) => file?.Dispose();

    void Save()
    {
        string text;
        lock (unsaved)
        {
            text = unsaved.ToString();
            unsaved.Clear();
        }

        try
        {
            file ??= Create();
            if (file.Length > MaxFileBytes) RemoveSecondHalf(file);
            file.Write(Encoding.UTF8.GetBytes(text));
        }
        catch (Exception e) when (SafeFile.IsAccessError(e)) { }   // there is no other place to report this
    }

    /// <summary>Creates the file, and keeps that of the previous launch under another name.</summary>
    FileStream Create()
    {
        if (File.Exists(path)) File.Move(path, path + ".old", overwrite: true);
        return new(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete, bufferSize: 0);
    }

    /// <summary>Makes space for new lines. The first ones remain, because they often explain the others.</summary>
    static void RemoveSecondHalf(FileStream file)
    {
        file.SetLength(MaxFileBytes / 2);
        file.Write("\n...\n"u8);
    }
}
