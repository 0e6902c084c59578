using System.Runtime.CompilerServices;

/// <summary>
/// Keeps temporary files in memory where the system offers a folder for that. Otherwise, tests would spend a fifth of
/// their time on creating the game's data folder and waiting for the disk.
/// </summary>
static class FilesInMemory
{
    const string Folder = "/dev/shm";
    const long RequiredSpace = 1L << 30;   // containers often offer only 64 MB, too little for all tests

    [ModuleInitializer]
    internal static void Use()
    {
        if (!Directory.Exists(Folder) || new DriveInfo(Folder).AvailableFreeSpace < RequiredSpace) return;

        Environment.SetEnvironmentVariable("TMPDIR", Folder);
    }
}
