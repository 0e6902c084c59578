/// <summary>Makes the synchronised documents when they are first asked for, and submits their changes every few seconds.</summary>
public abstract class UserDataManager : ComponentSingleton<UserDataManager>
{
    const float CheckSubmitDataTime = 10;

    readonly Dictionary<Type, Dictionary<long, IDataSyncronizeHolder>> progressesByTypes = [];
    UpdateTimeout saveDataTimeout = null!;

    /// <summary>The document of this type and id. A new one refreshes itself.</summary>
    public T GetProgress<T>(long id, bool refresh) where T : class, IDataSyncronizeHolder
    {
        var progresses = GetProgresses<T>();
        if (!progresses.TryGetValue(id, out var holder))
        {
            progresses.Add(id, holder = (T)Activator.CreateInstance(typeof(T), id)!);
            refresh = true;
        }
        if (refresh) TaskExtensions.RunTask(holder.RefreshData);
        return (T)holder;
    }

    /// <summary>All documents of this type that were asked for, by id.</summary>
    public Dictionary<long, IDataSyncronizeHolder> GetProgresses<T>() where T : class, IDataSyncronizeHolder
    {
        if (!progressesByTypes.TryGetValue(typeof(T), out var progresses)) progressesByTypes.Add(typeof(T), progresses = []);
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

    /// <summary>A copy, since a document may ask for others while it is submitted.</summary>
    IDataSyncronizeHolder[] DataHolders => [.. progressesByTypes.Values.SelectMany(static progresses => progresses.Values)];
}
