/*
 * Checks two kinds of job sequences. JobsSequenceOnScreen runs the jobs it is given in order, as
 * long as the screen of its owner is not covered. BasicOrderedSequenceJob runs jobs bound to names
 * in the order of a configured list. Note creates jobs that add their name to the shared list,
 * which therefore shows both the order and the number of runs.
 */
namespace Zorvane.Game.Tests;

public sealed class JobTests : GameTest
{
    readonly List<string> done = [];

    static ZorvaneNavigation Navigation => ZorvaneNavigation.Instance!;

    /// <summary>Presents the lobby as the screen that the jobs belong to.</summary>
    sealed class Owner(UIScreenWithoutIntent screen) : IScreenData
    {
        public string ScreenName() => "Lobby";
        public UIScreenWithoutIntent Screen() => screen;
    }

    /// <summary>
    /// The lobby is the bottom of the stack, so the game must have been started before.
    /// </summary>
    static JobsSequenceOnScreen Sequence(params IJob[] jobs) => new(new Owner(Navigation.Stack[0]), jobs);

    /// <summary>
    /// The returned task is already complete, so a sequence can go on to the next job without
    /// waiting for a frame.
    /// </summary>
    SimpleJob Note(string name) => new(() =>
    {
        done.Add(name);
        return Task.CompletedTask;
    });

    [Fact]
    public void Jobs_run_in_order_despite_failures()
    {
        Program.Start();
        var broken = new SimpleJob(static () => throw new InvalidOperationException("broken"));
        var run = Sequence(Note("first"), broken, Note("last")).Execute();
        Host.Run(0.2);

        Assert.True(run.IsCompletedSuccessfully);
        Assert.Equal(["first", "last"], done);
        Assert.Contains(Logged, static line => line.Text.Contains("broken"));
    }

    [Fact]
    public void Jobs_can_run_again_but_not_twice_at_once()
    {
        Program.Start();
        var sequence = Sequence(Note("job"));
        sequence.Execute();
        // The first run is still waiting for its frame, so this call returns at once and adds no
        // second run.
        Assert.True(sequence.Execute().IsCompleted);
        Host.Run(0.2);
        Assert.Equal(["job"], done);

        // Without the delay the job runs within Execute, so the result can be checked without
        // running a frame.
        sequence.Execute(delayOneFrame: false);
        Assert.Equal(["job", "job"], done);
    }

    [Fact]
    public void The_next_job_waits_until_the_popup_is_closed()
    {
        Program.Start();
        var asked = 0;
        // The condition is false, so the sequence must move on without even asking for the intent.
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
        Program.Start();
        var popup = ShowPopupJob.CreateJob<SettingsScreen>(Navigation, static () => true);
        var sequence = Sequence(popup, Note("last"));

        // The held press keeps the popup back while another screen covers the lobby. After the
        // release the sequence finds its screen covered and ends, showing neither the popup nor
        // running the last job.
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
        // The stopped run must not block this one, which starts again with the popup.
        sequence.Execute();
        Host.Run(1);
        Assert.IsType<SettingsScreen>(Navigation.Stack[^1]);
    }

    [Fact]
    public void Named_jobs_run_in_the_configured_order_and_only_once_under_the_same_conditions()
    {
        // The list decides what runs: "unknown" has no job and is skipped, while "left out" has a
        // job but is not listed. The conditions stay 1, so the second Execute does nothing.
        var sequence = new BasicOrderedSequenceJob<int>(static () => ["second", "unknown", "first"], static () => 1);
        sequence.BindJob("left out", Note("left out"));
        sequence.BindJob("first", Note("first"));
        sequence.BindJob("second", Note("second"));

        sequence.Execute();
        sequence.Execute();
        Assert.Equal(["second", "first"], done);
    }

    [Fact]
    public void Named_jobs_stop_if_they_are_started_again_under_other_conditions()
    {
        var conditions = 1;
        // Completed by hand, this keeps the first run waiting at its popup for as long as the test
        // needs.
        var popup = new TaskCompletionSource();
        var sequence = new BasicOrderedSequenceJob<int>(static () => ["popup", "last"], () => conditions);
        sequence.BindJob("popup", new SimpleJob(() => popup.Task));
        sequence.BindJob("last", Note("last"));
        var older = sequence.Execute();
        Assert.True(sequence.Execute().IsCompleted);   // the conditions are still the same
        Assert.Empty(done);

        conditions = 2;
        // Binding the name again replaces the waiting job, so the new run can finish at once while
        // the older one still waits.
        sequence.BindJob("popup", Note("popup"));
        sequence.Execute();
        Assert.Equal(["popup", "last"], done);

        // The older run now continues, but it has been superseded and must end without running
        // "last" a second time.
        popup.SetResult();
        Assert.True(older.IsCompleted);
        Assert.Equal(["popup", "last"], done);
    }
}
