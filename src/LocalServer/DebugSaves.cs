using System.Text;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// Serves zip files of players' documents for testers to load, and a list of all zip files in the folder.
/// </summary>
sealed class DebugSaves(string folder, Uri address)
{
    const string SavesPath = "/ci/DebugSaves/";
    const string ListName = "SaveFiles.json";

    public byte[]? Find(string path)
    {
        if (!path.StartsWith(SavesPath, StringComparison.Ordinal)) return null;
        var name = Uri.UnescapeDataString(path[SavesPath.Length..]);
        var saves = Directory.Exists(folder) ? Directory.GetFiles(folder, "*.zip").Order(StringComparer.Ordinal).ToArray() : [];
        if (name == ListName) return Encoding.UTF8.GetBytes(new JObject(saves.Select(ToEntry)).ToString());
        return saves.FirstOrDefault(save => Path.GetFileName(save) == name) is { } found ? File.ReadAllBytes(found) : null;
    }

    JProperty ToEntry(string save) => new(Path.GetFileNameWithoutExtension(save), new JObject
    {
        ["FileUrl"] = new Uri(address, SavesPath + Uri.EscapeDataString(Path.GetFileName(save))).AbsoluteUri,
    });
}
