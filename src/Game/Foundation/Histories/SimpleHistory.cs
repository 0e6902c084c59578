namespace Zorvane.Scripts.Helpers;

/// <summary>The latest records of something, newest first, kept on the device.</summary>
public abstract class SimpleHistory<THistoryRecord>(string historyStorageKey)
{
    public List<THistoryRecord> History { get; set; } = [];

    /// <summary>Loads the records; without a readable document there are none.</summary>
    public virtual void Initialize() => History = SimpleStorage.Instance.Load<List<THistoryRecord>>(historyStorageKey, null) ?? [];

    /// <summary>Puts the record first and drops those beyond the greatest size.</summary>
    public void AddRecord(THistoryRecord record)
    {
        History.Insert(0, record);
        if (History.Count > MaxHistorySize) History.RemoveRange(MaxHistorySize, History.Count - MaxHistorySize);
        SimpleStorage.Instance.SaveSoon(historyStorageKey, History);
    }

    protected abstract int MaxHistorySize { get; }
}
