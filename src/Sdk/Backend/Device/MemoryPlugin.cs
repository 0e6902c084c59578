namespace Corvantis;

/// <summary>Asks the device for its memory.</summary>
public static class MemoryPlugin
{
    public static MemoryInfo GetMemoryInfo()
    {
        var (total, free, low) = Device.Memory;
        return new(total, free, low);
    }
}
