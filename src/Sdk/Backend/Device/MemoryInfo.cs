namespace Corvantis;

/// <summary>The device's memory in bytes, and whether it is running low.</summary>
public sealed record MemoryInfo(long TotalMemory, long AvailableMemory, bool IsLowMemory)
{
    const int BytesPerMb = 1 << 20;

    public long TotalMemoryMb => TotalMemory / BytesPerMb;
    public long AvailableMemoryMb => AvailableMemory / BytesPerMb;
}
