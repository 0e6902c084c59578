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
            File.AppendAllText(path, line + "\n");
        });
    }
}
