namespace Zorvane.Engine;

/// <summary>Tidies up between frames, and most of it while nothing moves, when nobody sees that a frame comes late.</summary>
public sealed class MemoryAtRest
{
    /// <summary>As soon as so many frames in a row have brought no new picture, it is time to <see cref="Collect"/>.</summary>
    public const int StillFrames = 8;

    /// <summary>So many new bytes are worth the time that it takes to collect garbage, and to give memory back.</summary>
    const long WorthCollecting = 1 << 20, WorthGivingBack = 4 << 20;
    /// <summary>While something moves, it is worth it only just before the collector would come by itself.</summary>
    const long WorthCollectingInMotion = 3 << 20;
    /// <summary>The youngest objects take less, in seconds.</summary>
    const double ShortCollection = 0.008;

    /// <summary>So many bytes had been allocated when garbage was last collected, and when memory was last given back.</summary>
    long collectedAt, givenBackAt;

    /// <summary>Left to itself, the collector comes when a page opens, and that page is late.</summary>
    public void Collect() => Collect(generation: 1, WorthCollecting);

    /// <summary>Uses the time that is left until the next frame of something that moves, if that suffices.</summary>
    public void CollectWithin(double seconds)
    {
        if (seconds > ShortCollection) Collect(generation: 0, WorthCollectingInMotion);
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

    void Collect(int generation, long worthIt)
    {
        var made = GC.GetTotalAllocatedBytes();
        if (made - collectedAt < worthIt) return;
        collectedAt = made;
        GC.Collect(generation, GCCollectionMode.Forced, blocking: true);
    }
}
