using System.Globalization;
using System.Runtime.InteropServices;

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

    /// <summary>A random ID for this install. It survives the deletion of all player data.</summary>
    public static string Id => id ??= ReadOrMakeId(Path.Combine(Folders.Root, IdFile));
    public static string Model => $"{(IsMac ? "Mac" : "PC")} {RuntimeInformation.OSArchitecture}";
    public static string OsText => RuntimeInformation.OSDescription;
    /// <summary>The store that installed the program; null if there was none.</summary>
    public static string? Installer => null;
    /// <summary>The language of the system's user interface.</summary>
    public static CultureInfo Culture => CultureInfo.CurrentUICulture;
    public static bool IsMac { get; } = OperatingSystem.IsMacOS();
    /// <summary>The kind of connection. Kept up to date by the host, so it is cheap to read every frame.</summary>
    public static Network Network { get; set; } = Network.Local;

    /// <summary>The device's memory in bytes, and whether it is running low.</summary>
    public static (long Total, long Free, bool Low) Memory
    {
        get
        {
            // The runtime measures the system's memory during a garbage collection, so there has to be at least one.
            if (GC.CollectionCount(0) == 0) GC.Collect(0);
            var info = GC.GetGCMemoryInfo();
            var total = info.TotalAvailableMemoryBytes;
            return (total, Math.Max(0, total - info.MemoryLoadBytes), info.MemoryLoadBytes >= info.HighMemoryLoadThresholdBytes);
        }
    }

    static string ReadOrMakeId(string path)
    {
        if (File.Exists(path) && Guid.TryParse(File.ReadAllText(path), out var known)) return known.ToString();
        var made = Guid.NewGuid().ToString();
        // On a full disk the ID lasts only until the program exits.
        Log.Guard(() => SafeFile.Write(path, stream => stream.Write(System.Text.Encoding.ASCII.GetBytes(made)), ownerOnly: true));
        return made;
    }
}
