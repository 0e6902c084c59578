/// <summary>Creates synchronised documents on first access and submits their changes periodically.</summary>
public abstract class UserDataManager : ComponentSingleton<UserDataManager>
{
    const float CheckSubmitDataTime = 10;

    readonly Dictionary<Type, Dictionary<long, IDataSyncronizeHolder>> progressesByTypes = [];
    UpdateTimeout saveDataTimeout = null!;

    /// <summary>
    /// Returns the document with this type and ID. Refreshes it on first access or if <paramref name="refresh"/> is
    /// set.
    /// </summary>
    public T GetProgress<T>(long id, bool refresh) where T : class, IDataSyncronizeHolder
    {
        var progresses = GetProgresses<T>();
        if (!progresses.TryGetValue(id, out var holder))
        {
            holder = (T)Activator.CreateInstance(typeof(T), id)!;
            progresses.Add(id, holder);
            refresh = true;
        }
        if (refresh) TaskExtensions.RunTask(holder.RefreshData);
        return (T)holder;
    }

    /// <summary>Returns all documents of this type that have been accessed so far, by ID.</summary>
    public Dictionary<long, IDataSyncronizeHolder> GetProgresses<T>() where T : class, IDataSyncronizeHolder
    {
        if (!progressesByTypes.TryGetValue(typeof(T), out var progresses))
        {
            progresses = [];
            progressesByTypes.Add(typeof(T), progresses);
        }
        return progresses;
    }

    public void CheckToSubmit()
    {
        foreach (var holder in DataHolders) TaskExtensions.RunTask(holder.CheckToSubmitConfirm);
    }

    public void RefreshData()
    {
        foreach (var holder in DataHolders) TaskExtensions.RunTask(holder.RefreshData);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        saveDataTimeout = new(CheckSubmitDataTime);
    }

    protected override void OnFrame()
    {
        if (saveDataTimeout.Check) CheckToSubmit();
    }

    /// <summary>A snapshot of all documents, because new ones may be created while it is enumerated.</summary>
    IDataSyncronizeHolder[] DataHolders =>
        [.. progressesByTypes.Values.SelectMany(static progresses => progresses.Values)];
}
