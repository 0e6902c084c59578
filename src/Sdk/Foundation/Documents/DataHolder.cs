/// <summary>A record that is stored locally and can be fetched again. Its storage key is the suffix alone, without a type name.</summary>
public abstract class DataHolder<T> : CachedValueObserved<T> where T : class
{
    readonly ProcessTaskIndicator refreshTask;

    /// <summary>Loads the stored record; the value is null if there is none.</summary>
    protected DataHolder(string suffix) : base(null!, suffix) => refreshTask = new(async () => SetValue(await Getter()));

    public override string Key => Suffix;

    /// <summary>Fetches the record again. Concurrent calls share one request.</summary>
    public virtual Task RefreshData() => refreshTask.Run();

    /// <summary>Returns the new record, or null to keep the current one.</summary>
    protected abstract Task<T?> Getter();
}
