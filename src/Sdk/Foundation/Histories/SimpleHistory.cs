namespace Zorvane.Scripts.Helpers;

/// <summary>The most recent records of one kind, newest first, saved on the device.</summary>
public abstract class SimpleHistory<THistoryRecord>(string historyStorageKey)
{
    ISavedValue<List<THistoryRecord>>? saved;

    /// <summary>
    /// The records, newest first. Before <see cref="Initialize"/>, this is an empty list that is not saved.
    /// </summary>
    public List<THistoryRecord> History
    {
        get => saved?.Value ?? field;
        set
        {
            if (saved is null) field = value;
            else saved.SetValue(value);
        }
    } = [];

    /// <summary>Makes the saved records available. The history is empty if they are missing or unreadable.</summary>
    public virtual void Initialize() =>
        saved = new SimpleStorageSavedValue<List<THistoryRecord>>(historyStorageKey, []);

    /// <summary>
    /// Adds a record at the front and drops the oldest ones over the limit. Ignored before <see cref="Initialize"/>.
    /// </summary>
    public void AddRecord(THistoryRecord record) => saved?.ChangeValue(history =>
    {
        history.Insert(0, record);
        var excess = history.Count - MaxHistorySize;
        if (excess > 0) history.RemoveRange(MaxHistorySize, excess);
    });

    protected abstract int MaxHistorySize { get; }
}
