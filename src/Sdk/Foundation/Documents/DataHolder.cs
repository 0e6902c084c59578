/// <summary>
/// A record that is stored locally and can be refreshed. Its storage key does not contain the name of its type.
/// </summary>
public abstract class DataHolder<T> : CachedValueObserved<T> where T : class
{
    readonly ProcessTaskIndicator refreshTask;

    /// <summary>Loads the stored record; the value is null if there is none.</summary>
    protected DataHolder(string suffix) : base(null!, suffix) =>
        refreshTask = new(async () => SetValue(await Getter()));

    public override string Key => Suffix;

    /// <summary>Brings the record up to date. Concurrent calls share one refresh.</summary>
    public virtual Task RefreshData() => refreshTask.Run();

    /// <summary>Returns the new record, or null to keep the current one.</summary>
    protected abstract Task<T?> Getter();
}
