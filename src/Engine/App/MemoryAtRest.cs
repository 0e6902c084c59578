namespace Zorvane.Engine;

/// <summary>Tidies up while nothing moves, when nobody sees that a frame comes late.</summary>
public sealed class MemoryAtRest
{
    /// <summary>As soon as so many frames in a row have brought no new picture, it is time to <see cref="Collect"/>.</summary>
    public const int StillFrames = 8;

    /// <summary>So many new bytes are worth the time that it takes to collect garbage, and to give memory back.</summary>
    const long WorthCollecting = 1 << 20, WorthGivingBack = 4 << 20;
    /// <summary>A page needs less than this when it opens, a game included.</summary>
    const int Room = 4 << 20;
    /// <summary>Smaller than the pieces in which systems give out memory, so that none of them is left out.</summary>
    const int Piece = 4000;

    /// <summary>So many bytes had been allocated when garbage was last collected, and when memory was last given back.</summary>
    long collectedAt, givenBackAt;

    /// <summary>Left to itself, the collector comes when a page opens, and that page is late.</summary>
    public void Collect()
    {
        var made = GC.GetTotalAllocatedBytes();
        if (made - collectedAt < WorthCollecting) return;
        // What is freed here serves the next page. Fresh memory would take it longer than all else, as the system clears it piece by piece.
        for (var i = 0; i < Room / Piece; i++) GC.KeepAlive(new byte[Piece]);
        GC.Collect(1, GCCollectionMode.Forced, blocking: true);
        collectedAt = GC.GetTotalAllocatedBytes();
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
