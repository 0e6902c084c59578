/// <summary>Starts processes one after the other, with a pause of some seconds between them.</summary>
public class ProcessesQueue(float timeout)
{
    readonly Queue<Func<ProcessIndicator?>?> queue = [];
    ProcessIndicator? activeAction;

    public float TimeoutBetween { get; set; } = timeout;

    /// <summary>The function starts the process when its turn has come.</summary>
    public void Push(Func<ProcessIndicator?>? getterProcess)
    {
        queue.Enqueue(getterProcess);
        Refresh();
    }

    /// <summary>Starts the next process unless one is under way. One that is over at once does not count.</summary>
    public void Refresh()
    {
        if (activeAction is { Active: true }) return;
        while (queue.TryDequeue(out var getter))
        {
            ProcessIndicator? process = null;
            Log.Guard(() => process = getter?.Invoke());
            if (TryPushActive(process)) return;
        }
    }

    public bool TryPushActive(ProcessIndicator? process)
    {
        if (process is not { Active: true }) return false;
        activeAction = process;
        process.OnChangeObserved += EndActive;
        return true;
    }

    public void EndActive() => TaskExtensions.RunTask(async () =>
    {
        if (activeAction is not { Active: false }) return;
        activeAction.OnChangeObserved -= EndActive;
        activeAction = null;
        if (TimeoutBetween > 0) await Time.Seconds(TimeoutBetween);
        Refresh();
    });
}
