using System.Globalization;
using System.Runtime.InteropServices;

namespace Zorvane.Engine;

/// <summary>Facts about the machine that the game runs on.</summary>
public static class Device
{
    const string IdFile = "device-id";

    static string? id;

    static Device() => Statics.OnReset(static () =>
    {
        id = null;
        Network = Network.Local;
    });

    /// <summary>A random name for this installation, kept when all the player's data is deleted.</summary>
    public static string Id => id ??= ReadOrMakeId(Path.Combine(Folders.Root, IdFile));
    public static string Model => $"{(IsMac ? "Mac" : "PC")} {RuntimeInformation.OSArchitecture}";
    public static string OsText => RuntimeInformation.OSDescription;
    /// <summary>The shop that installed the program; null when there was none.</summary>
    public static string? Installer => null;
    /// <summary>The language that the system speaks to this player.</summary>
    public static CultureInfo Culture => CultureInfo.CurrentUICulture;
    public static bool IsMac { get; } = OperatingSystem.IsMacOS();
    /// <summary>Kept up to date by the host, so it may be read every frame.</summary>
    public static Network Network { get; set; } = Network.Local;

    /// <summary>In bytes.</summary>
    public static (long Total, long Free, bool Low) Memory
    {
        get
        {
            // The runtime measures the system's memory during a collection, and there may not have been one yet.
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
        // On a full disk it holds until the program ends.
        Log.Guard(() => SafeFile.Write(path, stream => stream.Write(System.Text.Encoding.ASCII.GetBytes(made)), ownerOnly: true));
        return made;
    }
}
