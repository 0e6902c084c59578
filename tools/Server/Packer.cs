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
            var path = Path.Combine(targetFolder, Path.GetFileName(folder));
            var manifestPath = path + ".manifest";

            // The target can be the folder itself. Leave out the bundle that was packed there before.
            string[] packedBefore = [Path.GetFullPath(path), Path.GetFullPath(manifestPath)];
            var files =
                from file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
                where !packedBefore.Contains(file)
                select (Path.GetRelativePath(folder, file).Replace('\\', '/'), File.ReadAllBytes(file));
            var bundle = PackedBundle.FromFiles(Path.GetFileName(folder), files);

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
}
