/// <summary>Stores the game of a day as part of the day's progress.</summary>
public sealed class DailyChallengesProgressValue : ISavedValue<GameStateVexo>
{
    readonly DailyChallengesProgressHolder holder;
    bool needToSave;

    public DailyChallengesProgressValue(DailyChallengesProgressHolder holder)
    {
        this.holder = holder;
        holder.OnChange += day => Tell(day?.Data?.State);
    }

    /// <summary>Raised with the current game; null if there is none.</summary>
    public event Action<GameStateVexo?>? OnChange;
    public event Action? OnChangeObserved;

    public GameStateVexo? Value => holder.GetDataValue()?.State;

    /// <summary>Sets the game immediately, and saves it a moment later together with all changes made until then.</summary>
    public bool SetValue(GameStateVexo? newValue)
    {
        holder.GetDataValue()!.State = newValue;
        Tell(newValue);
        TaskExtensions.RunTask(SaveSoon);
        return false;
    }

    public void Save(GameStateVexo? newValue = null)
    {
        if (newValue is not null) holder.GetDataValue()!.State = newValue;
        needToSave = false;
        holder.Save();
    }

    async Task SaveSoon()
    {
        needToSave = true;
        await Time.Delay(1);
        if (needToSave) Save();
    }

    void Tell(GameStateVexo? state)
    {
        OnChange?.Invoke(state);
        OnChangeObserved?.Invoke();
    }
}
