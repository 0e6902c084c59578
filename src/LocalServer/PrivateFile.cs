using System.Text;
using Newtonsoft.Json;

namespace Zorvane.Server;

/// <summary>Reads and atomically writes files. Except on Windows, only the current user can access them.</summary>
static class PrivateFile
{
    const string TemporarySuffix = ".new";

    static readonly JsonSerializerSettings withoutDates = new() { DateParseHandling = DateParseHandling.None };

    /// <summary>Creates the folder if necessary and, except on Windows, restricts access to the current user.</summary>
    public static void CreateFolder(string path)
    {
        Directory.CreateDirectory(path);
        if (!OperatingSystem.IsWindows())
        {
            File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        }
    }

    /// <summary>
    /// Reads a JSON document. Returns null if it is damaged, but throws if the file cannot be opened, because another
    /// program may only have locked it for a moment.
    /// </summary>
    public static T? Read<T>(string path) where T : class
    {
        var text = File.ReadAllText(path);
        try
        {
            return JsonConvert.DeserializeObject<T>(text, withoutDates);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public static void Write(string path, string text) => WriteTogether([(path, text)]);

    /// <summary>
    /// Writes several files. If one of them cannot be written, for example because the disk is full, none is replaced.
    /// </summary>
    public static void WriteTogether(IReadOnlyList<(string Path, string Text)> files)
    {
        try
        {
            foreach (var (path, text) in files) WriteTemporary(path, text);
        }
        catch
        {
            var temporaryPaths = files.Select(static file => file.Path + TemporarySuffix);
            foreach (var path in temporaryPaths.Where(File.Exists)) File.Delete(path);
            throw;
        }

        foreach (var (path, _) in files) File.Move(path + TemporarySuffix, path, overwrite: true);
    }

    static void WriteTemporary(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);

        var temporaryPath = path + TemporarySuffix;
        File.Delete(temporaryPath);   // an interrupted write may have left it behind
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;

        using var file = new FileStream(temporaryPath, options);
        file.Write(Encoding.UTF8.GetBytes(text));
        file.Flush(flushToDisk: true);
    }
}
