namespace Zorvane.Game.Tests;

public sealed class TaskTests : GameTest
{
    sealed class CountingValue : ISavedValue<string>
    {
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
            RunOnMainThread.Execute(static () => throw new InvalidOperationException("broken"));
            RunOnMainThread.Execute(() =>
            {
                calls.Add($"first {MainThread.IsCurrent}");
                RunOnMainThread.Execute(() => calls.Add("second"));
            });
        });
        other.Start();
        other.Join();
        Assert.Empty(calls);

        Host.Frame();
        Assert.Equal(["first True", "second"], calls);
        var error = Assert.Single(Logged, static line => line.Type == LogType.Error);
        Assert.StartsWith("[ZOR] System.InvalidOperationException: broken", error.Text);
    }

    [Fact]
    public void A_failed_action_delays_the_others_by_a_frame()
    {
        var ran = 0;
        UpdateHelper.Instance.RegisterForOneTick(() => throw new InvalidOperationException());
        UpdateHelper.Instance.RegisterForOneTick(() => UpdateHelper.Instance.RegisterForOneTick(() => ran++));

        Host.Frame();
        Assert.Equal(0, ran);
        Host.Frames(3);
        Assert.Equal(1, ran);
    }

    [Fact]
    public void Saves_within_a_frame_are_combined_and_an_explicit_value_takes_precedence()
    {
        var inner = new CountingValue();
        var saved = new TickableSaveHelper<string>(inner);
        for (var i = 0; i < 3; i++) saved.Save();
        Assert.Empty(inner.Saves);
        Host.Frames(2);
        Assert.Equal([null], inner.Saves);

        saved.Save();
        saved.Save("new");
        Host.Frames(2);
        Assert.Equal([null, "new"], inner.Saves);
    }

    [Fact]
    public void An_interval_is_due_once_per_period()
    {
        var interval = new UpdateTimeout(10);
        Assert.False(DueAfter(9.9));
        Assert.True(DueAfter(0.2));
        Assert.False(interval.Check);

        interval.End();
        Assert.True(interval.Check);

        interval.Wait(5);
        Assert.False(DueAfter(14));
        Assert.True(DueAfter(1.1));

        bool DueAfter(double seconds)
        {
            Host.Run(seconds);
            return interval.Check;
        }
    }

    [Fact]
    public void WaitUntil_completes_when_the_condition_is_met_or_the_time_is_up()
    {
        var checks = 0;
        var met = TaskUtils.WaitUntil(() => ++checks == 3, 1);
        Host.Frames(2);
        Assert.True(met.IsCompletedSuccessfully && met.Result);

        var never = TaskUtils.WaitUntil(static () => false, 0.5f);
        Host.Run(0.45);
        Assert.False(never.IsCompleted);
        Host.Run(0.1);
        Assert.False(never.Result);

        Assert.True(TaskUtils.WaitUntil(static () => true, 0).Result);
    }

    [Fact]
    public void Waiting_completes_when_the_task_ends_or_the_token_is_cancelled()
    {
        var failed = Task.FromException(new InvalidOperationException());
        Assert.True(failed.WaitOrCancel(default).IsCompletedSuccessfully);
        // Observes the exception, which could otherwise be logged during another test.
        Assert.NotNull(failed.Exception);

        using var cancel = new CancellationTokenSource();
        var wait = new TaskCompletionSource().Task.WaitOrCancel(cancel.Token);
        Assert.False(wait.IsCompleted);

        cancel.Cancel();
        Assert.True(wait.IsCompletedSuccessfully);
    }
}
