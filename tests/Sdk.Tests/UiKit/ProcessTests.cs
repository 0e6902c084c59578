/*
 * Tests the indicators that show whether asynchronous work is running, along with the holder and
 * queue that combine them. The constructor gives the shared indicator a delegate that never
 * finishes by itself: it files a `TaskCompletionSource` in `started`, and a test decides when and
 * how that run ends. Activity changes are collected in `flags`, so a test can compare the whole
 * sequence. The later tests drive `ProcessIndicator` directly, with `Activate` to begin and
 * `Dispose` to end, and use `Host.Run` where time has to pass.
 */
namespace Zorvane.Game.Tests;

public sealed class ProcessTests : GameTest
{
    /// <summary>
    /// Holds an entry for each call of the delegate, in starting order. A caller that joins a run
    /// or still waits in the queue adds none, so the count shows what was really started.
    /// </summary>
    readonly List<(string Argument, TaskCompletionSource<string> Task)> started = [];
    readonly ProcessTaskIndicator<string, string> indicator;
    readonly List<bool> flags = [];

    public ProcessTests()
    {
        indicator = new(argument =>
        {
            var task = new TaskCompletionSource<string>();
            started.Add((argument, task));
            return task.Task;
        });
        indicator.ActiveObserved.OnChange += flags.Add;
    }

    /// <summary>
    /// Only "a" reaches the delegate; "b" and "c" join its run, and their arguments are dropped.
    /// `Single` therefore also proves that one run was started.
    /// </summary>
    [Fact]
    public void Simultaneous_callers_share_one_run_and_later_ones_start_a_new_one()
    {
        Task<string>[] callers = [indicator.Run("a"), indicator.Run("b"), indicator.Run("c")];

        started.Single().Task.SetResult("done");
        Host.Frame();
        Assert.All(callers, static caller => Assert.Equal("done", caller.Result));
        Assert.Equal([true, false], flags);

        _ = indicator.Run("d");
        Assert.Equal(["a", "d"], started.Select(static s => s.Argument));
    }

    /// <summary>
    /// The first caller is spared the exception, which is logged as an error instead, while a
    /// caller that joined has to handle it. Exactly one error line may appear.
    /// </summary>
    [Fact]
    public void A_failing_run_returns_the_default_to_its_first_caller_and_throws_for_others()
    {
        var first = indicator.Run("a");
        var second = indicator.Run("b");

        started[0].Task.SetException(new IOException("no way"));
        Host.Frame();
        Assert.Null(first.Result);
        Assert.IsType<IOException>(second.Exception!.InnerException);
        Assert.Contains("no way", Assert.Single(Logged, static line => line.Type == LogType.Error).Text);
        Assert.False(indicator.Active);
    }

    [Fact]
    public void Queued_runs_are_executed_one_after_the_other()
    {
        Task<string>[] callers = [indicator.RunQueued("a"), indicator.RunQueued("b"), indicator.RunQueued("c")];
        // Completing a run starts the next one within `SetResult`, so no frame is needed between
        // turns. At i = 1, for example, two runs must already have started.
        for (var i = 0; i < 3; i++)
        {
            Assert.Equal(i + 1, started.Count);
            started[i].Task.SetResult(started[i].Argument + "!");
        }

        Assert.Equal(["a!", "b!", "c!"], callers.Select(static c => c.Result));
        // The indicator goes inactive between queued runs, hence three on/off pairs rather than
        // one.
        Assert.Equal([true, false, true, false, true, false], flags);
    }

    [Fact]
    public void A_failing_queued_run_fails_those_behind_it_too()
    {
        Task[] callers = [indicator.RunQueued("a"), indicator.RunQueued("b")];
        started[0].Task.SetException(new IOException("no way"));
        Assert.All(callers, static caller => Assert.IsType<IOException>(caller.Exception!.InnerException));

        // "b" received the exception of "a" without being started. A run queued after the failure
        // must start normally, which shows that the queue is not stuck.
        _ = indicator.RunQueued("c");
        Assert.Equal(["a", "c"], started.Select(static s => s.Argument));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_end_of_an_old_run_does_not_end_the_new_one(bool isOldDiscarded)
    {
        _ = indicator.Run("old");
        _ = isOldDiscarded ? indicator.Run("new", discardActive: true) : indicator.RunQueued("new");

        // With discarding, "new" is already running at this point; when queued, it starts because
        // "old" ends here. Either way the indicator must now follow "new", and a further `Run`
        // joins it.
        started[0].Task.SetResult("");
        Assert.True(indicator.Active);

        _ = indicator.Run("joins the new one");
        Assert.Equal(["old", "new"], started.Select(static s => s.Argument));

        started[1].Task.SetResult("");
        Assert.False(indicator.Active);
    }

    [Fact]
    public void The_end_is_reported_once_and_after_a_short_delay()
    {
        var ended = 0;
        var process = new ProcessIndicator();
        Assert.True(process.WaitFinish().IsCompleted);

        // The process is disposed and reactivated at once, so the pending report has to be
        // dropped: `ended` is still 0 after 0.05 seconds. Only the second `Dispose` leads to a
        // report, within 0.2 seconds.
        process.Activate().WhenFinish(() => ended++);
        process.Dispose();
        process.Activate();

        Host.Run(0.05);
        Assert.Equal(0, ended);

        Host.Run(0.1);
        process.Dispose();
        Host.Run(0.2);
        Assert.Equal(1, ended);
    }

    [Fact]
    public void A_failing_listener_stops_neither_the_process_nor_other_listeners()
    {
        var process = new ProcessIndicator();
        // Attached before the holder is created, so a failure that cut the notification short
        // would keep later listeners from hearing of the change. It throws once on activation and
        // once on disposal, which gives the two logged lines.
        process.ActiveObserved.OnChange += static _ => throw new InvalidOperationException("deaf");
        var holder = new ProcessesHolderIndicator(process);

        process.Activate();
        Assert.True(holder.Active);

        process.Dispose();
        Assert.False(holder.Active);
        Assert.Equal(2, Logged.Count(static line => line.Text.Contains("deaf")));
    }

    [Fact]
    public void A_holder_is_active_while_any_of_its_processes_is()
    {
        ProcessIndicator one = new();
        ProcessIndicator other = new();
        var holder = new ProcessesHolderIndicator(one, other);
        // The shared indicator is never run in this test, so `flags` receives only the changes of
        // the holder.
        holder.ActiveObserved.OnChange += flags.Add;

        one.Activate();
        other.Activate();
        one.Dispose();
        Assert.True(holder.Active);

        other.Dispose();
        Assert.Equal([true, false], flags);
    }

    [Fact]
    public void An_active_holder_also_waits_for_processes_that_are_added_later()
    {
        var first = new ProcessIndicator().Activate();
        var holder = new ProcessesHolderIndicator(first);
        // Taken before the other two processes are added. The same task must stay incomplete until
        // the last of the three ends.
        var finish = holder.WaitFinish();

        var created = holder.ActivateNewProcess();
        var appended = holder.AppendProcess(new ProcessIndicator().Activate());
        first.Dispose();
        created.Dispose();
        Assert.False(finish.IsCompleted);

        appended.Dispose();
        Assert.True(finish.IsCompleted);
        Assert.True(holder.WaitFinish().IsCompleted);
    }

    [Fact]
    public void A_queue_pauses_after_each_process_unless_it_finishes_immediately()
    {
        List<string> turns = [];
        ProcessIndicator first = new();
        ProcessIndicator last = new();

        var queue = new ProcessesQueue(0.5f);
        queue.Push(() => Turn("first", first.Activate()));
        // A new process that was never activated counts as finished, so the queue goes on without
        // a pause.
        queue.Push(() => Turn("over already", new()));
        // A factory that throws must not block the queue: "last" still gets its turn.
        queue.Push(static () => throw new InvalidOperationException("no process"));
        queue.Push(() => Turn("last", last.Activate()));
        Assert.Equal(["first"], turns);

        first.Dispose();
        Host.Run(0.4);
        Assert.Equal(["first"], turns);

        // Brings the wait to 0.6 seconds, past the pause of 0.5. Everything up to "last" then
        // starts in one go.
        Host.Run(0.2);
        Assert.Equal(["first", "over already", "last"], turns);

        ProcessIndicator Turn(string name, ProcessIndicator process)
        {
            turns.Add(name);
            return process;
        }
    }
}
