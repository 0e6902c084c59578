namespace Zorvane.Engine;

/// <summary>Collects garbage and returns memory to the system while nothing moves, when nobody notices a late frame.</summary>
public sealed class IdleMemoryCleanup
{
    /// <summary>The number of unchanged frames in a row after which to call <see cref="Collect"/>.</summary>
    public const int IdleFramesBeforeCollect = 8;

    /// <summary>How many bytes have to be allocated before it is worth the time to collect garbage or to return memory.</summary>
    const long MinBytesToCollect = 1 << 20, MinBytesToRelease = 4 << 20;
    /// <summary>More memory than any screen needs when it opens, including a game.</summary>
    const int Room = 4 << 20;
    /// <summary>Smaller than the system's memory pages, so that each of them is touched.</summary>
    const int Piece = 4000;

    /// <summary>The total number of allocated bytes when garbage was last collected, and when memory was last returned.</summary>
    long collectedAt, releasedAt;

    /// <summary>Collects garbage now, because otherwise the collector runs when a screen opens and delays it.</summary>
    public void Collect()
    {
        var made = GC.GetTotalAllocatedBytes();
        if (made - collectedAt < MinBytesToCollect) return;
        // Allocate what the next screen needs, so that it reuses this memory. Fresh memory is slow, because the system has to clear it.
        for (var i = 0; i < Room / Piece; i++) GC.KeepAlive(new byte[Piece]);
        GC.Collect(1, GCCollectionMode.Forced, blocking: true);
        collectedAt = GC.GetTotalAllocatedBytes();
    }

    /// <summary>Returns unused memory to the system while the player is thinking or away.</summary>
    /// <returns>False if too little was allocated since the last time.</returns>
    public bool ReleaseToSystem()
    {
        var made = GC.GetTotalAllocatedBytes();
        if (made - releasedAt < MinBytesToRelease) return false;
        collectedAt = releasedAt = made;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        GC.WaitForPendingFinalizers();   // finalisers free the memory of native libraries
        return true;
    }
}
