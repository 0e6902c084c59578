namespace Corvantis;

/// <summary>
/// Reports disk space and formats sizes. Disk space is not measured on this platform and is always 0.
/// </summary>
public static class FileSystem
{
    static readonly string[] units = [" b", " Kb", " Mb", " Gb"];

    public static long GetTotalDiskSpace() => 0;
    public static long GetFreeDiskSpace() => 0;
    public static string GetTotalDiskSpacePretty() => Pretty(GetTotalDiskSpace());
    public static string GetFreeDiskSpacePretty() => Pretty(GetFreeDiskSpace());

    /// <summary>Formats a size with two decimals and a suitable unit, in the current culture.</summary>
    public static string Pretty(long size)
    {
        double value = size;
        var unit = 0;
        while (value >= 1024 && unit < units.Length - 1)
        {
            value /= 1024;
            unit++;
        }
        return $"{value:0.00}{units[unit]}";
    }
}
