/// <summary>A group of processes that is active while any of them is.</summary>
public class ProcessesHolderIndicator : IProcessIndicator
{
    readonly IntObserved processesCounter = new(0);

    public ProcessesHolderIndicator(params ProcessIndicator[]? processes)
    {
        ActiveObserved = new ValueCalculated<bool>(false, () => processesCounter.Value > 0).Depend(processesCounter);
        foreach (var process in processes ?? []) AppendProcess(process);
    }

    public ValueCalculated<bool> ActiveObserved { get; }

    public virtual bool Active => ActiveObserved.Value;

    public virtual event Action? OnChangeObserved
    {
        add => ActiveObserved.OnChangeObserved += value;
        remove => ActiveObserved.OnChangeObserved -= value;
    }

    /// <summary>Adds a process to the group.</summary>
    public ProcessIndicator AppendProcess(ProcessIndicator process)
    {
        process.ActiveObserved.OnChange += OnSubProcessChange;
        if (process.Active) OnSubProcessChange(true);
        return process;
    }

    /// <summary>Adds a new process that is already active.</summary>
    public ProcessIndicator ActivateNewProcess() => AppendProcess(new()).Activate();

    public void OnSubProcessChange(bool value) => processesCounter.Value += value ? 1 : -1;
}
