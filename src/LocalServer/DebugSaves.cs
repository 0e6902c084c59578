/*
 * Answers requests below one path with either a JSON index of the zip files in a folder or the
 * bytes of one of them. The folder is read again on each matching request, so added saves appear
 * without a restart, and a missing folder gives an empty index.
 */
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
        var saves = Directory.Exists(folder) ? Directory.GetFiles(folder, "*.zip") : [];
        if (name == ListName) return CreateList(saves);

        // The requested name is compared with names from the directory listing and never joined to
        // a path, so "../x.zip" finds nothing.
        var save = saves.FirstOrDefault(save => Path.GetFileName(save) == name);
        return save is null ? null : File.ReadAllBytes(save);
    }

    byte[] CreateList(string[] saves)
    {
        var list = new JObject(saves.Order(StringComparer.Ordinal).Select(ToEntry));
        return Encoding.UTF8.GetBytes(list.ToString());
    }

    JProperty ToEntry(string save)
    {
        // Escaping mirrors the unescaping in Find: "a b.zip" is listed as "a%20b.zip".
        var url = new Uri(address, SavesPath + Uri.EscapeDataString(Path.GetFileName(save)));
        return new(Path.GetFileNameWithoutExtension(save), new JObject { ["FileUrl"] = url.AbsoluteUri });
    }
}
