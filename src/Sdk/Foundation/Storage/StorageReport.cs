using System.Globalization;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Helpers.Utils;

/// <summary>What the game keeps on the device.</summary>
/// <param name="TotalSize">In bytes.</param>
/// <param name="Info">By the name of each area, its <see cref="Folder"/> as JSON text.</param>
public sealed record StorageReport(long TotalSize, IReadOnlyDictionary<string, string> Info)
{
    public Dictionary<string, string?> CreatePayload()
    {
        Dictionary<string, string?> payload = new() { ["total_size"] = TotalSize.ToString(CultureInfo.InvariantCulture) };
        foreach (var (area, folder) in Info) payload.Add(area, folder);
        return payload;
    }
}

/// <summary>The size of all files below a folder, and the largest of them by name.</summary>
public sealed record Folder(
    [property: JsonProperty("folderSize")] long FolderSize,
    [property: JsonProperty("files")] Dictionary<string, FileData> Files);

public sealed record FileData([property: JsonProperty("size")] long Size, [property: JsonProperty("modified")] string Modified);
