namespace Zorvane.Scripts.Helpers;

/// <summary>The latest records of something, newest first, kept on the device.</summary>
public abstract class SimpleHistory<THistoryRecord>(string historyStorageKey)
{
    ISavedValue<List<THistoryRecord>>? saved;

    /// <summary>Only in memory until the history is initialised.</summary>
    public List<THistoryRecord> History
    {
        get => saved?.Value ?? field;
        set
        {
            if (saved is null) field = value;
            else saved.SetValue(value);
        }
    } = [];

    /// <summary>Loads the records; without a readable document there are none.</summary>
    public virtual void Initialize() => saved = new SimpleStorageSavedValue<List<THistoryRecord>>(historyStorageKey, []);

    /// <summary>Puts the record first and drops those beyond the greatest size.</summary>
    public void AddRecord(THistoryRecord record) => saved?.ChangeValue(history =>
    {
        history.Insert(0, record);
        if (history.Count > MaxHistorySize) history.RemoveRange(MaxHistorySize, history.Count - MaxHistorySize);
    });

    protected abstract int MaxHistorySize { get; }
}
