/// <summary>
/// The non-generic interface of documents that can be synchronised with a server, for <see cref="UserDataManager"/>.
/// </summary>
public interface IDataSyncronizeHolder
{
    /// <summary>
    /// Submits pending changes. Returns whether the server has confirmed them, or false if there are none.
    /// </summary>
    Task<bool> CheckToSubmitConfirm();

    /// <summary>Brings the document up to date.</summary>
    Task RefreshData();
}

/// <summary>
/// A record that is stored locally and can be synchronised with a server. Changes stay marked as pending until the
/// server confirms them, even across launches. The record is stored in a document with a timestamp, which shows whether
/// the local or the server's record is newer.
/// </summary>
public abstract class DataSyncronizeHolder<T> : DataHolder<DataWithTime<T>>, IDataSyncronizeHolder
    where T : class, IDataSelfUpdatable
{
    readonly ProcessTaskIndicator<bool, T> submitTask;
    /// <summary>Whether there are pending changes.</summary>
    readonly CachedValue<bool> isChanged;

    protected DataSyncronizeHolder(string suffix) : base(suffix)
    {
        isChanged = new(false, suffix + "_chng");
        submitTask = new(Submit);
    }

    /// <summary>Changes are made to copies, see <see cref="ChangeDataValue"/>.</summary>
    protected override bool SavesEditedCopies => true;

    /// <summary>Returns the record, or null if there is none yet.</summary>
    public T? GetDataValue() => Value?.Data;

    /// <summary>
    /// Applies the change to a copy of the record, which then replaces the current one. There must be a record, see
    /// <see cref="RefreshData"/>.
    /// </summary>
    public Task ChangeDataValue(Action<T> change, bool submitImmediately)
    {
        var copy = UIHelpers.CloneSerializedValues(Value);
        change(copy.Data);
        return SaveForSubmit(copy, submitImmediately);
    }

    public async Task<bool> CheckToSubmitConfirm()
    {
        if (submitTask.Active)
        {
            await submitTask.WaitFinish();
            return !isChanged.Value;
        }
        return isChanged.Value && await SubmitData();
    }

    /// <summary>
    /// Submits pending changes. If there are none or submitting fails, fetches the server's record and keeps the newer
    /// of the two.
    /// </summary>
    public override async Task RefreshData()
    {
        if (!await CheckToSubmitConfirm()) await base.RefreshData();
    }

    /// <summary>
    /// Submits the record. Returns the server's new timestamp for it, or null if the server did not accept it.
    /// </summary>
    protected abstract Task<long?> DataSubmitter(T value);

    /// <summary>Returns the server's record, or null if there is none or the server cannot be reached.</summary>
    protected abstract Task<T?> DataGetter();

    /// <summary>Creates the initial record.</summary>
    protected abstract T DataInitter();

    /// <summary>Waits until requests can be sent; returns false if the server is unavailable.</summary>
    protected virtual Task<bool> WaitLogin() => Task.FromResult(true);

    /// <summary>Saves a changed document, and submits it now or later.</summary>
    protected virtual async Task SaveForSubmit(DataWithTime<T> value, bool submitImmediately)
    {
        // Set the flag first, so that a saved change is always marked as pending, even after a crash.
        isChanged.Value = true;
        SetValue(value);
        if (submitImmediately) await SubmitData();
    }

    /// <summary>
    /// Returns the document with the newer record: the server's or the local one. In the latter case, submits it first.
    /// Called by <see cref="RefreshData"/>.
    /// </summary>
    protected sealed override async Task<DataWithTime<T>?> Getter()
    {
        var serverRecord = await WaitLogin() ? await DataGetter() : null;
        if (serverRecord is not null)
        {
            var serverTime = serverRecord.TimeUpdated;
            if (!IsNewerThan(serverTime)) return new() { Timestamp = serverTime, Data = serverRecord };
            await SubmitData();
        }

        if (Value is { Data: not null } document) return document;

        // With this timestamp, the initial record is older than any record on the server.
        return new() { Timestamp = 1, Data = DataInitter() };
    }

    /// <summary>Submits the record after any earlier ones. Returns whether the server has confirmed it.</summary>
    Task<bool> SubmitData() => GetDataValue() is { } record ? submitTask.RunQueued(record) : Task.FromResult(false);

    async Task<bool> Submit(T record)
    {
        var serverTime = await TrySubmit(record);
        if (serverTime is null)
        {
            // Not set yet if only the record itself has reported a change.
            isChanged.Value = true;
            // The higher timestamp makes the local record newer than the server's, unless that has changed too.
            this.ChangeValue(static document => document.Timestamp++);
            return false;
        }

        this.ChangeValue(document => document.Timestamp = serverTime.Value);
        // ChangeDataValue replaces the record with another object. If it has done so in the meantime, that change still
        // has to be submitted.
        var isUpToDate = ReferenceEquals(GetDataValue(), record);
        if (isUpToDate) isChanged.Value = false;
        return true;
    }

    async Task<long?> TrySubmit(T record)
    {
        try
        {
            return await WaitLogin() ? await DataSubmitter(record) : null;
        }
        catch (Exception e)
        {
            ZorvaneLogger.LogException(e);
            return null;
        }
    }

    /// <summary>Whether the local record is newer than the server's.</summary>
    bool IsNewerThan(long serverTime)
    {
        if (Value is not { Data: { } record } document) return false;
        if (document.Timestamp != serverTime) return document.Timestamp > serverTime;
        return isChanged.Value || record.IsUpdated;
    }
}
