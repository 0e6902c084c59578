/// <summary>
/// Runs processes one after another, with a pause between them. Pushing another one ends the pause early.
/// </summary>
public class ProcessesQueue(float timeout)
{
    readonly Queue<Func<ProcessIndicator?>?> queue = [];
    ProcessIndicator? activeAction;

    public float TimeoutBetween { get; set; } = timeout;

    /// <summary>Enqueues a function that is called to start a process when its turn comes.</summary>
    public void Push(Func<ProcessIndicator?>? startProcess)
    {
        queue.Enqueue(startProcess);
        Refresh();
    }

    /// <summary>
    /// Starts the next process unless one is active. Processes that finish immediately are skipped without a pause.
    /// </summary>
    public void Refresh()
    {
        if (activeAction is { Active: true }) return;

        while (queue.TryDequeue(out var startProcess))
        {
            ProcessIndicator? process = null;
            Log.Guard(() => process = startProcess?.Invoke());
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
        if (TimeoutBetween > 0) await Time.DelaySeconds(TimeoutBetween);
        Refresh();
    });
}
