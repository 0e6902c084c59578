/// <summary>A record on the device that can be fetched anew; its key is the suffix alone.</summary>
public abstract class DataHolder<T> : CachedValueObserved<T> where T : class
{
    readonly ProcessTaskIndicator refreshTask;

    /// <summary>Holds what is on the device, or nothing.</summary>
    protected DataHolder(string suffix) : base(null!, suffix) => refreshTask = new(async () => SetValue(await Getter()));

    public override string Key => Suffix;

    /// <summary>Fetches the record, or shares the run in progress.</summary>
    public virtual Task RefreshData() => refreshTask.Run();

    /// <summary>The record to hold from now on; null for the present one.</summary>
    protected abstract Task<T?> Getter();
}
