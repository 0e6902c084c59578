/// <summary>Says whether something is under way, and when that changes.</summary>
public interface IProcessIndicator : IValueObserved
{
    bool Active { get; }

    /// <summary>How much later than the end itself <see cref="ProcessIndicatorExtensions.WhenFinish"/> calls back.</summary>
    int FinishMilliseconds => 0;
}

public static class ProcessIndicatorExtensions
{
    /// <summary>Runs the action once, when the present process has ended. Without one it never runs.</summary>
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
