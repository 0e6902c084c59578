/// <summary>Indicates whether something is in progress, and notifies when that changes.</summary>
public interface IProcessIndicator : IValueObserved
{
    bool Active { get; }

    /// <summary>
    /// Delay between the end of the process and the callback of <see cref="ProcessIndicatorExtensions.WhenFinish"/>.
    /// </summary>
    int FinishMilliseconds => 0;
}

public static class ProcessIndicatorExtensions
{
    /// <summary>
    /// Runs the action once, when the current process has finished. It never runs if no process is active.
    /// </summary>
    public static void WhenFinish(this IProcessIndicator process, Action? action)
    {
        if (process.Active) process.OnChangeObserved += Finish;

        void Finish() => TaskExtensions.RunTask(async () =>
        {
            if (process.Active) return;

            process.OnChangeObserved -= Finish;
            if (process.FinishMilliseconds > 0) await Time.Delay(process.FinishMilliseconds);
            action?.Invoke();
        });
    }

    public static Task WaitFinish(this IProcessIndicator process)
    {
        if (!process.Active) return Task.CompletedTask;

        var finished = new TaskCompletionSource();
        process.WhenFinish(finished.SetResult);
        return finished.Task;
    }
}
