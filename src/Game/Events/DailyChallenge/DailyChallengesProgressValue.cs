/// <summary>Stores a day's game as part of that day's progress.</summary>
public sealed class DailyChallengesProgressValue : ISavedValue<GameStateVexo>
{
    readonly DailyChallengesProgressHolder holder;
    bool needToSave;

    public DailyChallengesProgressValue(DailyChallengesProgressHolder holder)
    {
        this.holder = holder;
        holder.OnChange += day => RaiseChanged(day?.Data?.State);
    }

    /// <summary>Raised when the game may have changed. The argument is null if there is no game.</summary>
    public event Action<GameStateVexo?>? OnChange;
    public event Action? OnChangeObserved;

    public GameStateVexo? Value => holder.GetDataValue()?.State;

    /// <summary>
    /// Sets the game immediately. It is saved a moment later, together with any changes made in the meantime.
    /// </summary>
    public bool SetValue(GameStateVexo? newValue)
    {
        holder.GetDataValue()!.State = newValue;
        RaiseChanged(newValue);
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

    void RaiseChanged(GameStateVexo? state)
    {
        OnChange?.Invoke(state);
        OnChangeObserved?.Invoke();
    }
}
