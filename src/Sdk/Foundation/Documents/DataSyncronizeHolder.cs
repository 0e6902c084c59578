/// <summary>A document that the device and a server agree on, as the registry sees it.</summary>
public interface IDataSyncronizeHolder
{
    /// <summary>Submits what is changed; true when the server confirmed it.</summary>
    Task<bool> CheckToSubmitConfirm();

    /// <summary>Submits what is changed, or else takes the newer of the two copies.</summary>
    Task RefreshData();
}

/// <summary>
/// Keeps a record on the device, submits its changes and lets the newer side win. A change counts as unsent until the server has
/// confirmed it, also over restarts.
/// </summary>
public abstract class DataSyncronizeHolder<T> : DataHolder<DataWithTime<T>>, IDataSyncronizeHolder where T : class, IDataSelfUpdatable
{
    readonly ProcessTaskIndicator<bool, T> submitTask;
    readonly CachedValue<bool> isChanged;

    protected DataSyncronizeHolder(string suffix) : base(suffix)
    {
        isChanged = new(false, suffix + "_chng");
        submitTask = new(Submit);
    }

    public T? GetDataValue() => Value?.Data;

    /// <summary>Changes a copy of the record and stores it in the place of the present one.</summary>
    public Task ChangeDataValue(Action<T> change, bool submitImmediately)
    {
        var copy = UIHelpers.CloneSerializedValues(Value);
        change(copy.Data);
        return SaveForSubmit(copy, submitImmediately);
    }

    public async Task<bool> CheckToSubmitConfirm()
    {
        if (!submitTask.Active) return isChanged.Value && await SubmitData();
        await submitTask.WaitFinish();
        return !isChanged.Value;
    }

    public override async Task RefreshData()
    {
        if (!await CheckToSubmitConfirm()) await base.RefreshData();
    }

    /// <summary>Sends the record. The server's new time of it, or null when it did not take it.</summary>
    protected abstract Task<long?> DataSubmitter(T value);

    /// <summary>The server's copy, or null when it has none or is out of reach.</summary>
    protected abstract Task<T?> DataGetter();

    /// <summary>The record to begin with.</summary>
    protected abstract T DataInitter();

    /// <summary>False while the server cannot be asked.</summary>
    protected virtual Task<bool> WaitLogin() => Task.FromResult(true);

    protected virtual async Task SaveForSubmit(DataWithTime<T> value, bool submitImmediately)
    {
        // First, so that a program that is killed in between does not forget to send the change.
        isChanged.Value = true;
        SetValue(value);
        if (submitImmediately) await SubmitData();
    }

    protected sealed override async Task<DataWithTime<T>?> Getter()
    {
        if (await WaitLogin() && await DataGetter() is { } server)
        {
            if (!IsNewerThan(server.TimeUpdated)) return new() { Timestamp = server.TimeUpdated, Data = server };
            await SubmitData();
        }
        return Value is { Data: not null } held ? held : new() { Timestamp = 1, Data = DataInitter() };
    }

    Task<bool> SubmitData() => GetDataValue() is { } data ? submitTask.RunQueued(data) : Task.FromResult(false);

    async Task<bool> Submit(T data)
    {
        long? time = null;
        try
        {
            if (await WaitLogin()) time = await DataSubmitter(data);
        }
        catch (Exception e) { ZorvaneLogger.LogException(e); }

        // After a failure the copy here is newer than the one that the server told of, so it is kept and sent again.
        this.ChangeValue(document => document.Timestamp = time ?? document.Timestamp + 1);
        if (time is not null && GetDataValue() == data) isChanged.Value = false;
        return time is not null;
    }

    bool IsNewerThan(long serverTime) => Value is { Data: { } data } held &&
        (held.Timestamp > serverTime || (held.Timestamp == serverTime && (isChanged.Value || data.IsUpdated)));
}
