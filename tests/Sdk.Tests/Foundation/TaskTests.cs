/*
 * Checks work that is put off to later frames: actions sent to the main thread, one-tick
 * callbacks, combined saves, repeating intervals and waits that end as tasks. No time passes by
 * itself here. A test sets something up, moves the game on with Host.Frame, Host.Frames or
 * Host.Run, and then looks at counters or recorded calls, so an assertion before such a call shows
 * what must not have happened yet.
 */
namespace Zorvane.Game.Tests;

public sealed class TaskTests : GameTest
{
    /// <summary>Records the new value that each call of <see cref="Save"/> passes, or null if there is none.</summary>
    sealed class RecordingValue : ISavedValue<string>
    {
        /// <summary>
        /// A null entry stands for a call without a new value, so the list tells a plain save from
        /// one that replaces the value.
        /// </summary>
        public readonly List<string?> Saves = [];
        public string? Value { get; private set; } = "old";
        public event Action? OnChangeObserved;

        public bool SetValue(string? newValue)
        {
            Value = newValue;
            OnChangeObserved?.Invoke();
            return true;
        }

        public void Save(string? newValue = null) => Saves.Add(newValue);
    }

    [Fact]
    public void Actions_from_other_threads_run_in_the_next_frame_even_after_a_failure()
    {
        RunOnMainThread.RunOnMainThreadHelper.Instance.CreateSelf();
        List<string> calls = [];

        var other = new Thread(() =>
        {
            // The failing action is queued first, so the later ones run only if its exception does
            // not end the round.
            RunOnMainThread.Execute(static () => throw new InvalidOperationException("broken"));
            RunOnMainThread.Execute(() =>
            {
                calls.Add($"first {MainThread.IsCurrent}");
                // Queued while the queue is being worked off, and still expected in the same
                // frame.
                RunOnMainThread.Execute(() => calls.Add("second"));
            });
        });
        other.Start();
        other.Join();
        // Join has returned, so the outer actions are queued by now; an empty list shows that
        // Execute ran none of them on the calling thread.
        Assert.Empty(calls);

        Host.Frame();
        Assert.Equal(["first True", "second"], calls);
        var error = Assert.Single(Logged, static line => line.Type == LogType.Error);
        Assert.StartsWith("[ZOR] System.InvalidOperationException: broken", error.Text);
    }

    [Fact]
    public void A_failed_action_delays_the_others_by_a_frame()
    {
        var runs = 0;
        UpdateHelper.Instance.RegisterForOneTick(() => throw new InvalidOperationException());
        // Registers another action, which runs in the same frame.
        UpdateHelper.Instance.RegisterForOneTick(() => UpdateHelper.Instance.RegisterForOneTick(() => runs++));

        Host.Frame();
        // Without the failure the inner action would have run in this frame, as it was registered
        // during it.
        Assert.Equal(0, runs);
        Host.Frames(3);
        Assert.Equal(1, runs);
    }

    [Fact]
    public void Saves_within_a_frame_are_combined()
    {
        var inner = new RecordingValue();
        var value = new TickableSaveHelper<string>(inner);
        for (var i = 0; i < 3; i++) value.Save();
        Assert.Empty(inner.Saves);
        Host.Frames(2);
        Assert.Equal([null], inner.Saves);
    }

    [Fact]
    public void Saving_a_new_value_replaces_an_earlier_save_in_the_same_frame()
    {
        var inner = new RecordingValue();
        var value = new TickableSaveHelper<string>(inner);
        value.Save();
        // The earlier save without a value must neither survive as a second entry nor win over
        // this one.
        value.Save("new");
        Host.Frames(2);
        Assert.Equal(["new"], inner.Saves);
    }

    [Fact]
    public void An_interval_is_due_once_per_period()
    {
        var interval = new UpdateTimeout(10);
        Host.Run(9.9);
        Assert.False(interval.Check);
        // 9.9 + 0.2 = 10.1 seconds, just past the period of 10. Reading Check when it is due
        // starts the next period, so the second read gives false.
        Host.Run(0.2);
        Assert.True(interval.Check);
        Assert.False(interval.Check);
    }

    [Fact]
    public void An_interval_can_be_ended_early_or_extended()
    {
        var interval = new UpdateTimeout(10);
        interval.End();
        Assert.True(interval.Check);

        // The read above began a new period of 10 seconds, and Wait adds 5: not yet due at 14, due
        // at 15.1.
        interval.Wait(5);
        Host.Run(14);
        Assert.False(interval.Check);
        Host.Run(1.1);
        Assert.True(interval.Check);
    }

    [Fact]
    public void WaitUntil_completes_when_the_condition_is_met()
    {
        var checks = 0;
        var wait = TaskUtils.WaitUntil(() => ++checks == 3, 1);
        Host.Frames(2);
        Assert.True(wait.IsCompletedSuccessfully);
        Assert.True(wait.Result);

        // Result would block if the task were unfinished, as no frame runs meanwhile. A condition
        // that already holds must therefore be seen within the call, even with a time limit of 0.
        Assert.True(TaskUtils.WaitUntil(static () => true, 0).Result);
    }

    [Fact]
    public void WaitUntil_completes_when_the_time_is_up()
    {
        var wait = TaskUtils.WaitUntil(static () => false, 0.5f);
        Host.Run(0.45);
        Assert.False(wait.IsCompleted);
        Host.Run(0.1);
        // The result tells the two endings apart: true if the condition was met, false if the time
        // ran out.
        Assert.False(wait.Result);
    }

    [Fact]
    public void WaitOrCancel_completes_when_the_task_fails()
    {
        var failed = Task.FromException(new InvalidOperationException());
        Assert.True(failed.WaitOrCancel(default).IsCompletedSuccessfully);
        // Observes the exception, which could otherwise be logged during another test.
        Assert.NotNull(failed.Exception);
    }

    [Fact]
    public void WaitOrCancel_completes_when_the_token_is_cancelled()
    {
        using var cancel = new CancellationTokenSource();
        // This task is never completed, so the token alone can end the wait.
        var wait = new TaskCompletionSource().Task.WaitOrCancel(cancel.Token);
        Assert.False(wait.IsCompleted);

        cancel.Cancel();
        // The wait ends as a success and not as cancelled, so code that awaits it gets no
        // exception. No frame is needed in between.
        Assert.True(wait.IsCompletedSuccessfully);
    }
}
