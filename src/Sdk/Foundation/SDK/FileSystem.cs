namespace Corvantis;

/// <summary>Sizes of the disk, and how sizes read. The disk itself is not measured on this platform.</summary>
public static class FileSystem
{
    static readonly string[] units = [" b", " Kb", " Mb", " Gb"];

    public static long GetTotalDiskSpace() => 0;
    public static long GetFreeDiskSpace() => 0;
    public static string GetTotalDiskSpacePretty() => Pretty(GetTotalDiskSpace());
    public static string GetFreeDiskSpacePretty() => Pretty(GetFreeDiskSpace());

    /// <summary>With two decimals and the unit that fits, in the player's culture.</summary>
    public static string Pretty(long size)
    {
        double value = size;
        var unit = 0;
        for (; value >= 1024 && unit < units.Length - 1; unit++) value /= 1024;
        return $"{value:0.00}{units[unit]}";
    }
}
