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

    /// <summary>Presents the lobby as the screen that the jobs belong to.</summary>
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
    public void Jobs_run_in_order_despite_failures_and_never_twice_at_once()
    {
        var broken = new SimpleJob(static () => throw new InvalidOperationException("broken"));
        var sequence = Sequence(Note("first"), broken, Note("last"));

        var run = sequence.Execute();
        var second = sequence.Execute();
        Assert.True(second.IsCompleted);

        Host.Run(0.2);
        Assert.True(run.IsCompletedSuccessfully);
        Assert.Equal(["first", "last"], done);
        Assert.Contains(Logged, static line => line.Text.Contains("broken"));

        sequence.Execute(delayOneFrame: false);
        Assert.Equal(4, done.Count);
    }

    [Fact]
    public void The_next_job_waits_until_the_popup_is_closed()
    {
        var asked = 0;
        var skipped = ShowPopupJob.CreateJob<SettingsScreen, EmptyIntent>(Navigation, GetIntent, static () => false);
        var shown = ShowPopupJob.CreateJob<SettingsScreen>(Navigation, static () => true);

        Sequence(skipped, shown, Note("last")).Execute();
        Host.Run(1);
        Assert.Equal(0, asked);
        Assert.IsType<SettingsScreen>(Navigation.Stack[^1]);
        Assert.Empty(done);

        Navigation.Pop(animated: true);
        Host.Run(1);
        Assert.Equal(["last"], done);

        EmptyIntent GetIntent()
        {
            asked++;
            return new();
        }
    }

    [Fact]
    public void The_sequence_stops_when_its_screen_is_covered_and_can_run_again_later()
    {
        var popup = ShowPopupJob.CreateJob<SettingsScreen>(Navigation, static () => true);
        var sequence = Sequence(popup, Note("last"));

        InputFeed.Press();   // a popup waits until the player lets go
        sequence.Execute();
        Host.Run(0.1);
        Navigation.Push<LanguageSelectScreen>(animated: true);
        InputFeed.Release();
        Host.Run(1);
        Assert.IsType<LanguageSelectScreen>(Navigation.Stack[^1]);
        Assert.Empty(done);

        Navigation.Pop(animated: true);
        Host.Run(1);
        sequence.Execute();
        Host.Run(1);
        Assert.IsType<SettingsScreen>(Navigation.Stack[^1]);
    }

    [Fact]
    public void Named_jobs_run_in_the_configured_order_and_once_per_set_of_conditions()
    {
        var state = 1;
        var popup = new TaskCompletionSource();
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
