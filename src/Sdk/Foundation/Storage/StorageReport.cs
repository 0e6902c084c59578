using System.Globalization;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Helpers.Utils;

/// <summary>The disk space that <see cref="Folders.Files"/> and <see cref="Folders.Cache"/> use.</summary>
/// <param name="TotalSize">In bytes.</param>
/// <param name="Info">The <see cref="Folder"/> of each area as JSON, by area name.</param>
public sealed record StorageReport(long TotalSize, IReadOnlyDictionary<string, string> Info)
{
    public Dictionary<string, string?> CreatePayload()
    {
        var totalSize = TotalSize.ToString(CultureInfo.InvariantCulture);
        Dictionary<string, string?> payload = new() { ["total_size"] = totalSize };
        foreach (var (area, folder) in Info) payload.Add(area, folder);
        return payload;
    }
}

/// <summary>
/// The total size of the measured files in a folder and its subfolders, and the largest ones by name.
/// </summary>
public sealed record Folder(
    [property: JsonProperty("folderSize")] long FolderSize,
    [property: JsonProperty("files")] Dictionary<string, FileData> Files);

public sealed record FileData(
    [property: JsonProperty("size")] long Size,
    [property: JsonProperty("modified")] string Modified);
