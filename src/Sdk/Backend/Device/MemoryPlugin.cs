namespace Corvantis;

/// <summary>Reads the device's memory status.</summary>
public static class MemoryPlugin
{
    public static MemoryInfo GetMemoryInfo()
    {
        var (total, free, low) = Device.Memory;
        return new(total, free, low);
    }
}
