using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>Packs a folder into a bundle that the game can download.</summary>
static class Packer
{
    static readonly string[] mediaEndings = [".path", ".png", ".jpg", ".jpeg", ".wav"];

    /// <summary>
    /// Writes the bundle, named after the folder, and its manifest. Returns an error message, or null on success.
    /// </summary>
    public static string? Pack(string folder, string targetFolder)
    {
        try
        {
            folder = Path.GetFullPath(Path.TrimEndingDirectorySeparator(folder));
            var path = Path.Combine(targetFolder, Path.GetFileName(folder));
            var manifestPath = path + ".manifest";

            // The target can be the folder itself. Leave out the bundle that was packed there before.
            string[] packedBefore = [Path.GetFullPath(path), Path.GetFullPath(manifestPath)];
            var files = Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Except(packedBefore).ToArray();
            var entries = Array.ConvertAll(files, file => Path.GetRelativePath(folder, file).Replace('\\', '/'));
            var contents = files.Select(File.ReadAllBytes);
            var bundle = PackedBundle.FromFiles(Path.GetFileName(folder), entries.Zip(contents));

            // The comparison is case-sensitive on all systems, like that of the game.
            var missing = FindMedia(folder).Except(entries).FirstOrDefault();
            if (missing is not null)
            {
                throw new FileNotFoundException($"\"bundle.json\" refers to the missing file '{missing}'");
            }

            Directory.CreateDirectory(targetFolder);
            File.WriteAllBytes(path, bundle.Content);
            File.WriteAllBytes(manifestPath, bundle.Manifest);

            Console.WriteLine($"{path}: {bundle.Content.Length} bytes");
            return null;
        }
        catch (Exception e)
            when (e is IOException or UnauthorizedAccessException or InvalidDataException or JsonException)
        {
            return $"Failed to pack '{folder}': {e.Message}";
        }
    }

    /// <summary>Returns the names of all images and sounds that the folder's "bundle.json" refers to.</summary>
    static IEnumerable<string> FindMedia(string folder)
    {
        var list = JObject.Parse(File.ReadAllText(Path.Combine(folder, "bundle.json")));
        return
            from value in list.Descendants().OfType<JValue>()
            let text = value.Value as string
            where text is not null && mediaEndings.Contains(Path.GetExtension(text).ToLowerInvariant())
            select text;
    }
}
