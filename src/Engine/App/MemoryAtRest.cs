namespace Zorvane.Engine;

/// <summary>Tidies up while nothing moves, when nobody sees that a frame comes late.</summary>
public sealed class MemoryAtRest
{
    /// <summary>As soon as so many frames in a row have brought no new picture, it is time to <see cref="Collect"/>.</summary>
    public const int StillFrames = 8;

    /// <summary>So many new bytes are worth the time that it takes to collect garbage, and to give memory back.</summary>
    const long WorthCollecting = 1 << 20, WorthGivingBack = 4 << 20;

    /// <summary>So many bytes had been allocated when garbage was last collected, and when memory was last given back.</summary>
    long collectedAt, givenBackAt;

    /// <summary>Left to itself, the collector comes when a page opens, and that page is late.</summary>
    public void Collect()
    {
        var made = GC.GetTotalAllocatedBytes();
        if (made - collectedAt < WorthCollecting) return;
        collectedAt = made;
        GC.Collect(1, GCCollectionMode.Forced, blocking: true);
    }

    /// <summary>The player thinks, or is away: what was needed to come here serves other programs meanwhile.</summary>
    /// <returns>False when too little came together since the last time.</returns>
    public bool GiveBack()
    {
        var made = GC.GetTotalAllocatedBytes();
        if (made - givenBackAt < WorthGivingBack) return false;
        collectedAt = givenBackAt = made;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        GC.WaitForPendingFinalizers();   // they free what the libraries hold
        return true;
    }
}
