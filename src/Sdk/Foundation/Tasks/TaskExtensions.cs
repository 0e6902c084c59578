namespace Zorvane.Scripts.Helpers;

/// <summary>Helpers for starting tasks without awaiting them, and for waiting.</summary>
public static class TaskExtensions
{
    /// <summary>
    /// Starts a task without waiting for it. Exceptions are logged. Call this only on the main thread, because on any
    /// other thread an exception would end the program.
    /// </summary>
    public static async void RunTask(Func<Task> task) => await task();

    /// <summary>Completes when the task ends or the token is cancelled. Never throws.</summary>
    public static Task WaitOrCancel(this Task task, CancellationToken token) =>
        Task.WhenAny(task, token.WhenCanceled());

    public static Task<bool> WhenCanceled(this CancellationToken token)
    {
        var cancelled = new TaskCompletionSource<bool>();
        token.Register(static state => ((TaskCompletionSource<bool>)state!).TrySetResult(true), cancelled);
        return cancelled.Task;
    }

    /// <summary>
    /// Waits until the screen has closed. Code that awaits <see cref="UIScreenWithoutIntent.CloseTask"/> directly runs
    /// first.
    /// </summary>
    public static async Task AwaitScreen(this UIScreenWithoutIntent screen)
    {
        await screen.CloseTask;
        await Task.Yield();
    }

    /// <summary>
    /// Runs the callback after the task, or logs the exception if the task fails. Call this only on the main thread.
    /// </summary>
    public static async void AppendCallback(this Task task, Action? callback)
    {
        await task;
        callback?.Invoke();
    }
}
