using System.Text;
using Newtonsoft.Json;

namespace Corvantis;

/// <summary>
/// A file of all that the services of vendors are told, one line for each call. They have nothing for desktop systems: what a phone would
/// send them ends here, and can be read.
/// </summary>
sealed class VendorJournal(string service)
{
    const int LargestSize = 1 << 20;

    public void Write(string call, object? values)
    {
        var path = Path.Combine(Folders.Cache, "vendor-calls.jsonl");
        var line = JsonConvert.SerializeObject(new { at = Time.Utc, service, call, values });
        DiskQueue.Add(() =>
        {
            if (File.Exists(path) && new FileInfo(path).Length > LargestSize) File.Move(path, path + ".old", overwrite: true);
            Append(path, line);
        });
    }

    /// <summary>Only the player may read it: there are tokens in it, and letters to the support desk.</summary>
    static void Append(string path, string line)
    {
        using var file = new FileStream(path, FileMode.Append);
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(file.SafeFileHandle, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        file.Write(Encoding.UTF8.GetBytes(line + "\n"));
    }
}
