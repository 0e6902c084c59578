namespace Zorvane.Engine;

/// <summary>
/// Collects garbage and returns memory to the system while the game is idle, because a delayed frame goes unnoticed
/// then.
/// </summary>
public sealed class IdleMemoryCleanup
{
    /// <summary>How many consecutive frames must be unchanged before <see cref="Collect"/> is called.</summary>
    public const int IdleFramesBeforeCollect = 8;

    /// <summary>
    /// The minimum number of bytes allocated since the last collection that makes another one worthwhile.
    /// </summary>
    const long MinBytesToCollect = 1 << 20;
    /// <summary>
    /// The minimum number of bytes allocated since the last release that makes another one worthwhile.
    /// </summary>
    const long MinBytesToRelease = 4 << 20;

    /// <summary>The number of bytes to prepare for the next screen.</summary>
    const int PreparedBytes = 4 << 20;
    /// <summary>
    /// The size of a single allocation, in bytes. Smaller than a memory page, so that every page is touched.
    /// </summary>
    const int BytesPerAllocation = 4000;

    /// <summary>The total number of allocated bytes at the time of the last collection.</summary>
    long bytesAtLastCollect;
    /// <summary>The total number of allocated bytes at the time of the last release.</summary>
    long bytesAtLastRelease;

    /// <summary>
    /// Collects garbage if that is worthwhile, because a collection during the opening of a screen would delay it.
    /// </summary>
    public void Collect()
    {
        var allocated = GC.GetTotalAllocatedBytes();
        if (allocated - bytesAtLastCollect < MinBytesToCollect) return;

        // First allocate memory that the next screen can reuse. Fresh memory would be slower, because the system has to
        // clear it.
        for (var i = 0; i < PreparedBytes / BytesPerAllocation; i++) GC.KeepAlive(new byte[BytesPerAllocation]);

        GC.Collect(generation: 1, GCCollectionMode.Forced, blocking: true);
        bytesAtLastCollect = GC.GetTotalAllocatedBytes();
    }

    /// <summary>Returns unused memory to the system. Call this when the game has been idle for a while.</summary>
    /// <returns>False if too little has been allocated since the last release.</returns>
    public bool ReleaseToSystem()
    {
        var allocated = GC.GetTotalAllocatedBytes();
        if (allocated - bytesAtLastRelease < MinBytesToRelease) return false;

        bytesAtLastRelease = allocated;
        bytesAtLastCollect = allocated;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        GC.WaitForPendingFinalizers();   // finalisers free the memory of native libraries
        return true;
    }
}
