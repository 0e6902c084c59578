namespace Zorvane.Game.Tests;

public sealed class JobTests : GameTest
{
    readonly List<string> done = [];
    readonly HomeScreen owner;

    public JobTests()
    {
        Program.Start();
        owner = (HomeScreen)Navigation.Stack[^1];
    }

    static ZorvaneNavigation Navigation => ZorvaneNavigation.Instance!;

    /// <summary>The lobby, as jobs see it.</summary>
    sealed class Owner(UIScreenWithoutIntent screen) : IScreenData
    {
        public string ScreenName() => "Lobby";
        public UIScreenWithoutIntent Screen() => screen;
    }

    JobsSequenceOnScreen Sequence(params IJob[] jobs) => new(new Owner(owner), jobs);

    SimpleJob Note(string name) => new(() =>
    {
        done.Add(name);
        return Task.CompletedTask;
    });

    [Fact]
    public void Jobs_run_in_their_order_whatever_fails_among_them_and_once_at_a_time()
    {
        var sequence = Sequence(Note("first"), new SimpleJob(static () => throw new InvalidOperationException("broken")), Note("last"));
        var (run, second) = (sequence.Execute(), sequence.Execute());
        Assert.True(second.IsCompleted);
        Host.Run(0.2);
        Assert.True(run.IsCompletedSuccessfully);
        Assert.Equal(["first", "last"], done);
        Assert.Contains(Logged, static line => line.Text.Contains("broken"));
        sequence.Execute(delayOneFrame: false);
        Assert.Equal(4, done.Count);
    }

    [Fact]
    public void A_popup_holds_the_jobs_up_until_it_has_closed()
    {
        var asked = 0;
        Sequence(
            ShowPopupJob.CreateJob<SettingsScreen, EmptyIntent>(Navigation, () => { asked++; return new(); }, static () => false),
            ShowPopupJob.CreateJob<SettingsScreen>(Navigation, static () => true), Note("last")).Execute();
        Host.Run(1);
        Assert.Equal(0, asked);
        Assert.IsType<SettingsScreen>(Navigation.Stack[^1]);
        Assert.Empty(done);
        Navigation.Pop(animated: true);
        Host.Run(1);
        Assert.Equal(["last"], done);
    }

    [Fact]
    public void A_screen_that_is_covered_gets_no_more_jobs()
    {
        Sequence(new SimpleJob(static () =>
        {
            Navigation.Push<SettingsScreen>(animated: true);
            return Task.CompletedTask;
        }), Note("last")).Execute();
        Host.Run(1);
        Assert.Empty(done);
    }

    [Fact]
    public void Named_jobs_run_in_the_wanted_order_and_once_for_each_state_of_the_conditions()
    {
        var (state, popup) = (1, new TaskCompletionSource());
        var sequence = new BasicOrderedSequenceJob<int>(static () => ["second", "unknown", "first"], () => state);
        sequence.BindJob("left out", Note("left out"));
        sequence.BindJob("first", Note("first"));
        sequence.BindJob("second", new SimpleJob(() => popup.Task));
        var older = sequence.Execute();
        Assert.True(sequence.Execute().IsCompleted);
        Assert.Empty(done);
        sequence.BindJob("second", Note("second"));
        state = 2;
        sequence.Execute();
        Assert.Equal(["second", "first"], done);
        popup.SetResult();
        Assert.True(older.IsCompleted);
        Assert.Equal(2, done.Count);
    }
}
