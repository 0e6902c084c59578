/*
 * Checks how asynchronous code, timers, posted callbacks and log messages behave on the thread
 * that runs the frames. The tests start work without awaiting it, because they must themselves run
 * the frames that let it go on, and then look at captured locals. Where a test runs no frame, the
 * continuation must have run inside the very call that completed or cancelled the task.
 */
namespace Zorvane.Engine.Tests;

public sealed class TaskTests : HostTest
{
    [Fact]
    public void Yielding_waits_exactly_one_frame()
    {
        List<int> frames = [];
        Host.Frame();
        _ = Poll();
        Host.Frames(6);
        // Poll runs up to its first await when called and notes frame 0. Each later frame adds one
        // number until frame 4 ends the loop, so the remaining frames add nothing.
        Assert.Equal([0, 1, 2, 3], frames);

        async Task Poll()
        {
            while (Time.Frame < 4)
            {
                frames.Add(Time.Frame);
                await Task.Yield();
            }
        }
    }

    [Fact]
    public void A_delay_lasts_at_least_one_frame()
    {
        var delay = Time.Delay(0);
        Assert.False(delay.IsCompleted);
        Host.Frame();
        Assert.True(delay.IsCompleted);
    }

    [Fact]
    public void Delays_use_real_time()
    {
        Time.Scale = 0;
        var delay = Time.DelaySeconds(0.1f);
        // With game time standing still, 0.08 seconds fall short of the delay and 0.12 in total
        // exceed it.
        Host.Run(0.08);
        Assert.False(delay.IsCompleted);
        Host.Run(0.04);
        Assert.True(delay.IsCompleted);
    }

    [Fact]
    public void A_timer_rescheduled_by_another_timer_fires_only_at_its_new_time()
    {
        var fired = 0;
        ITimer? second = null;
        var soon = TimeSpan.FromSeconds(0.1);
        using var first = Time.Provider.CreateTimer(_ => PostponeSecond(), state: null, soon, Timeout.InfiniteTimeSpan);
        // Both timers are due at 0.1 seconds, but the first moves the second to about 1.1. It must
        // therefore be silent at 0.5 and have fired once at 1.5; the infinite period prevents
        // repetition.
        second = Time.Provider.CreateTimer(_ => fired++, state: null, soon, Timeout.InfiniteTimeSpan);

        Host.Run(0.5);
        Assert.Equal(0, fired);
        Host.Run(1);
        Assert.Equal(1, fired);

        void PostponeSecond() => second!.Change(TimeSpan.FromSeconds(1), Timeout.InfiniteTimeSpan);
    }

    [Fact]
    public void Cancelling_a_delay_ends_it_synchronously()
    {
        using var cancel = new CancellationTokenSource();
        var ended = false;
        _ = Wait();
        // No frame runs before the assertion, so the catch block has to be executed inside Cancel.
        cancel.Cancel();
        Assert.True(ended);

        async Task Wait()
        {
            try { await Time.Delay(1000, cancel.Token); }
            catch (OperationCanceledException) { ended = true; }
        }
    }

    [Fact]
    public void Completing_a_task_source_resumes_its_awaiters_synchronously()
    {
        var source = new TaskCompletionSource();
        var after = false;
        _ = Wait();
        source.SetResult();
        Assert.True(after);

        async Task Wait()
        {
            await source.Task;
            after = true;
        }
    }

    [Fact]
    public void An_unhandled_exception_is_logged_once_and_the_next_frame_still_runs()
    {
        Lost();
        Host.Frames(3);
        Assert.Equal([("InvalidOperationException: lost", LogType.Exception)], Logged);

        static async void Lost()
        {
            // The exception is thrown after the first wait, in a later frame. An async void method
            // has no task to hold it, so it goes to the synchronization context.
            await Task.Yield();
            throw new InvalidOperationException("lost");
        }
    }

    [Fact]
    public void An_exception_does_not_prevent_the_other_posts_of_the_frame()
    {
        var hasRun = false;
        MainThread.Post(static () => throw new InvalidOperationException("lost"));
        MainThread.Post(() => hasRun = true);
        Host.Frame();
        Assert.True(hasRun);
    }

    [Fact]
    public void Posts_from_other_threads_arrive_in_order()
    {
        List<int> order = [];
        var thread = new Thread(() =>
        {
            for (var i = 0; i < 5; i++)
            {
                // The lambda runs after the loop has ended. Capturing i itself would make all five
                // posts add 5.
                var n = i;
                MainThread.Post(() => order.Add(n));
            }
        });

        thread.Start();
        thread.Join();
        // Join ensures that all posts have been made, yet none has run: they wait for the next
        // frame.
        Assert.Empty(order);
        Host.Frame();
        Assert.Equal([0, 1, 2, 3, 4], order);
    }

    [Fact]
    public void Recursive_logging_by_a_subscriber_is_cut_off_and_ends_on_standard_error()
    {
        List<string> others = [];
        using var standardError = new StringWriter();
        // Each error is answered with another that is one "!" longer. Subscribers receive five
        // messages, up to four marks; the sixth, with five, goes to standard error instead.
        Log.Received += static (text, _, type) =>
        {
            if (type == LogType.Error) Log.Error(text + "!");
        };
        Log.Received += (text, _, _) => others.Add(text);

        var before = Console.Error;
        Console.SetError(standardError);
        // The error writer belongs to the whole process, so it is put back even if logging throws.
        try { Log.Error("a"); }
        finally { Console.SetError(before); }

        Assert.Equal(["a", "a!", "a!!", "a!!!", "a!!!!"], others);
        Assert.Equal($"Error: a!!!!!{Environment.NewLine}", standardError.ToString());
    }

    sealed class ClosedTerminal : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("Input/output error");
    }

    [Fact]
    public void Log_subscribers_still_receive_messages_when_the_terminal_is_closed()
    {
        Log.Echo = new ClosedTerminal();
        Log.Info("a");
        // A second message shows that a failing echo does not cut off the messages after it
        // either.
        Log.Info("b");
        Assert.Equal([("a", LogType.Log), ("b", LogType.Log)], Logged);
    }
}
