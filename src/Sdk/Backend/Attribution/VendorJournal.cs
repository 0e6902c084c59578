using System.Text;
using Newtonsoft.Json;

namespace Corvantis;

/// <summary>Records calls to third-party services in a file, one line per call, instead of making them.</summary>
sealed class VendorJournal(string service)
{
    const int MaxFileBytes = 1 << 20;

    public void Write(string call, object? values)
    {
        var path = Path.Combine(Folders.Cache, "vendor-calls.jsonl");
        var line = JsonConvert.SerializeObject(new { at = Time.Utc, service, call, values });
        DiskQueue.Add(() =>
        {
            var isFull = File.Exists(path) && new FileInfo(path).Length > MaxFileBytes;
            if (isFull) File.Move(path, path + ".old", overwrite: true);
            Append(path, line);
        });
    }

    /// <summary>
    /// Appends a line to the file. Except on Windows, restricts access to the current user, because the file can
    /// contain tokens and support messages.
    /// </summary>
    static void Append(string path, string line)
    {
        using var file = new FileStream(path, FileMode.Append);
        if (!OperatingSystem.IsWindows())
        {
            File.SetUnixFileMode(file.SafeFileHandle, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        }
        file.Write(Encoding.UTF8.GetBytes(line + "\n"));
    }
}
