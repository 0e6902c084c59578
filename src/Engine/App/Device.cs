using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;

namespace Zorvane.Engine;

/// <summary>Information about the device that the game runs on.</summary>
public static class Device
{
    const string IdFile = "device-id";

    static string? id;

    static Device() => Statics.OnReset(static () =>
    {
        id = null;
        Network = Network.Local;
    });

    /// <summary>A random ID that identifies this install. It is kept even when all player data is deleted.</summary>
    public static string Id => id ??= ReadOrMakeId(Path.Combine(Folders.Root, IdFile));

    public static string Model => $"{(IsMac ? "Mac" : "PC")} {RuntimeInformation.OSArchitecture}";
    public static string OsText => RuntimeInformation.OSDescription;

    /// <summary>The store that installed the program, or null if it is unknown.</summary>
    public static string? Installer => null;

    /// <summary>The language of the system's user interface.</summary>
    public static CultureInfo Culture => CultureInfo.CurrentUICulture;

    public static bool IsMac { get; } = OperatingSystem.IsMacOS();

    /// <summary>
    /// The type of network connection that was reported last, initially a local network. Cheap to read every frame.
    /// </summary>
    public static Network Network { get; set; } = Network.Local;

    /// <summary>The total and free memory in bytes, and whether memory is running low.</summary>
    public static (long Total, long Free, bool Low) Memory
    {
        get
        {
            // The runtime updates this information only during a garbage collection, so trigger one if there has been
            // none yet.
            if (GC.CollectionCount(0) == 0) GC.Collect(0);

            var info = GC.GetGCMemoryInfo();
            var total = info.TotalAvailableMemoryBytes;
            var free = Math.Max(0, total - info.MemoryLoadBytes);
            var isLow = info.MemoryLoadBytes >= info.HighMemoryLoadThresholdBytes;
            return (total, free, isLow);
        }
    }

    static string ReadOrMakeId(string path)
    {
        if (File.Exists(path) && Guid.TryParse(File.ReadAllText(path), out var savedId)) return savedId.ToString();

        var newId = Guid.NewGuid().ToString();
        var bytes = Encoding.ASCII.GetBytes(newId);
        // If the ID cannot be saved, for example because the disk is full, it is only valid until the program exits.
        Log.Guard(() => SafeFile.Write(path, stream => stream.Write(bytes), ownerOnly: true));
        return newId;
    }
}
