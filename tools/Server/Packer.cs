using Newtonsoft.Json;

namespace Zorvane.Server;

/// <summary>Packs a folder into a bundle that the game can download.</summary>
static class Packer
{
    /// <summary>
    /// Writes the bundle, named after the folder, and its manifest. Returns an error message, or null on success.
    /// </summary>
    public static string? Pack(string folder, string targetFolder)
    {
        try
        {
            folder = Path.GetFullPath(Path.TrimEndingDirectorySeparator(folder));
            var files =
                from file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
                select (Path.GetRelativePath(folder, file).Replace('\\', '/'), File.ReadAllBytes(file));
            var bundle = PackedBundle.FromFiles(Path.GetFileName(folder), files);

            Directory.CreateDirectory(targetFolder);
            var path = Path.Combine(targetFolder, bundle.Name);
            File.WriteAllBytes(path, bundle.Content);
            File.WriteAllBytes(path + ".manifest", bundle.Manifest);

            Console.WriteLine($"{path}: {bundle.Content.Length} bytes");
            return null;
        }
        catch (Exception e)
            when (e is IOException or UnauthorizedAccessException or InvalidDataException or JsonException)
        {
            return $"Failed to pack '{folder}': {e.Message}";
        }
    }
}
