namespace Zorvane.LiveOps;

/// <summary>Counts since the install that live-ops hears of whenever one changes.</summary>
public abstract class LiveOpsAttributesWithHistoryStorage<T>(ILiveOpsAttributes attributes, ISavedValue<T> saved) where T : class
{
    protected T History => saved.Value!;

    /// <summary>Tells a count that was just changed, and keeps all of them.</summary>
    protected void UpdateAttribute(string key, int count)
    {
        attributes.SetAttribute(key, count);
        saved.Save();
    }
}
