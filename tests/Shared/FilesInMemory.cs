using System.Runtime.CompilerServices;

/// <summary>
/// Keeps temporary files in memory where the system offers a folder for that. Otherwise, tests would spend a fifth of
/// their time on creating the game's data folder and waiting for the disk.
/// </summary>
static class FilesInMemory
{
    const string Folder = "/dev/shm";

    [ModuleInitializer]
    internal static void Use()
    {
        if (Directory.Exists(Folder)) Environment.SetEnvironmentVariable("TMPDIR", Folder);
    }
}
