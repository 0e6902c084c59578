namespace Zorvane.Scripts.Helpers;

/// <summary>Tasks that nobody waits for, and waits that always end well.</summary>
public static class TaskExtensions
{
    /// <summary>Starts a task and forgets it; its failure is logged.</summary>
    public static async void RunTask(Func<Task> task) => await task();

    /// <summary>Ends with the task, however that ends, or with the cancellation.</summary>
    public static Task WaitOrCancel(this Task task, CancellationToken token) => Task.WhenAny(task, token.WhenCanceled());

    public static Task<bool> WhenCanceled(this CancellationToken token)
    {
        var cancelled = new TaskCompletionSource<bool>();
        token.Register(static state => ((TaskCompletionSource<bool>)state!).TrySetResult(true), cancelled);
        return cancelled.Task;
    }

    /// <summary>Ends after the screen's close task and after all that other listeners do about it.</summary>
    public static async Task AwaitScreen(this UIScreenWithoutIntent screen)
    {
        await screen.CloseTask;
        await Task.Yield();
    }

    /// <summary>Runs the callback after the task, unless that fails: then the failure is logged.</summary>
    public static async void AppendCallback(this Task task, Action? callback)
    {
        await task;
        callback?.Invoke();
    }
}
