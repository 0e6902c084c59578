namespace Zorvane.LiveOps;

/// <summary>Base class for lifetime counters that are reported to live-ops whenever they change.</summary>
public abstract class LiveOpsAttributesWithHistoryStorage<T>(ILiveOpsAttributes attributes, ISavedValue<T> saved)
    where T : class
{
    protected T History => saved.Value!;

    /// <summary>Reports a counter that has just changed, and saves all counters.</summary>
    protected void UpdateAttribute(string key, int count)
    {
        attributes.SetAttribute(key, count);
        saved.Save();
    }
}
