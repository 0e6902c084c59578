/*
 * Checks how routines run on a component are stepped by the frame loop, and how waits, inner
 * routines, exceptions, deactivation and destruction end them. The tests run iterators on a
 * recorder, move time on through Host, and then read the routine or the shared list of steps,
 * whose order is the order of execution. Run carries a routine up to its first wait before it
 * returns, so a step can be in the list before any frame has run. xUnit creates a new instance of
 * the class for each test case, so the list and the recorder are not carried over from one test to
 * the next.
 */
using System.Collections;

namespace Zorvane.Engine.Tests;

public sealed class RoutineTests : HostTest
{
    readonly List<string> steps = [];
    readonly Recorder owner;

    public RoutineTests() => owner = SceneObject.Create("owner").Add<Recorder>();

    static IEnumerator WaitFor(object? wait)
    {
        yield return wait;
    }

    /// <summary>Notes a name in every frame until the routine is stopped, and then that it was.</summary>
    IEnumerator Repeat(string name)
    {
        // The loop has no end of its own, so the finally block is reached when the iterator is
        // disposed. An iterator that was merely dropped would leave no "stopped" entry.
        try
        {
            while (true)
            {
                steps.Add(name);
                yield return null;
            }
        }
        finally
        {
            steps.Add($"{name} stopped");
        }
    }

    [Fact]
    public void A_routine_without_waits_completes_synchronously()
    {
        var routine = owner.Run(AddStep());
        Assert.Equal(["done"], steps);
        Assert.False(routine.IsRunning);

        IEnumerator AddStep()
        {
            steps.Add("done");
            yield break;
        }
    }

    [Fact]
    public void A_routine_goes_on_in_the_frame_in_which_its_inner_routine_ends()
    {
        owner.Run(Outer());
        Host.Frame();
        // Frame 1 resumes Outer and begins Inner at once. Frame 2 ends Inner and resumes Outer
        // without a frame between them, and frame 3 ends the last wait of Outer.
        Assert.Equal("inner begins", steps[^1]);
        Host.Frame();
        Assert.Equal("outer goes on", steps[^1]);
        Host.Frame();
        Assert.Equal("outer ends", steps[^1]);

        IEnumerator Outer()
        {
            yield return null;
            yield return Inner();
            steps.Add("outer goes on");
            yield return null;
            steps.Add("outer ends");
        }

        IEnumerator Inner()
        {
            steps.Add("inner begins");
            yield return null;
        }
    }

    /// <summary>
    /// At scale 1, 0.65 seconds are just enough for the wait and 0.6 are too few. At scale 0, two
    /// seconds of running add no game time, so the wait goes on.
    /// </summary>
    [Theory]
    [InlineData(1f, 0.65, true)]
    [InlineData(1f, 0.6, false)]
    [InlineData(0f, 2.0, false)]
    public void Waiting_for_seconds_uses_game_time(float timeScale, double secondsLater, bool isOver)
    {
        Time.Scale = timeScale;
        var routine = owner.Run(WaitFor(Wait.Seconds(0.65f)));
        Host.Run(secondsLater);
        Assert.Equal(isOver, !routine.IsRunning);
    }

    [Fact]
    public void Waiting_in_real_time_does_not_depend_on_game_time()
    {
        Time.Scale = 0;
        // A second passes with game time standing still before the wait begins, so the two clocks
        // differ. The wait has to count from its own start: 0.4 seconds leave it running, 0.6 in
        // total end it.
        Host.Run(1);
        var routine = owner.Run(WaitFor(Wait.RealSeconds(0.5f)));
        Host.Run(0.4);
        Assert.True(routine.IsRunning);
        Host.Run(0.2);
        Assert.False(routine.IsRunning);
    }

    [Fact]
    public void Disabling_a_component_does_not_stop_its_routines()
    {
        owner.Run(Repeat("a"));
        owner.Enabled = false;
        Host.Frame();
        // The first "a" comes from Run itself, the second from the frame after the component was
        // disabled.
        Assert.Equal(["a", "a"], steps);
    }

    [Fact]
    public void Deactivating_the_object_stops_its_routines_beginning_with_the_latest()
    {
        Routine[] routines = [owner.Run(Repeat("a")), owner.Run(Repeat("b"))];
        owner.Object.SetActive(false);
        // No frame has run: each routine noted its name once when started, and both were stopped
        // inside SetActive, in reverse order of their start.
        Assert.Equal(["a", "b", "b stopped", "a stopped"], steps);
        Assert.All(routines, static routine => Assert.False(routine.IsRunning));
    }

    [Fact]
    public void A_routine_cannot_start_on_an_inactive_object()
    {
        owner.Object.SetActive(false);
        var routine = owner.Run(Repeat("a"));
        // Run still returns a routine, but its iterator was never entered: there is neither an "a"
        // nor an "a stopped", just one log entry.
        Assert.False(routine.IsRunning);
        Assert.Empty(steps);
        Assert.Single(Logged);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Destroying_an_object_or_its_parent_stops_its_routines_at_once(bool isParent)
    {
        var child = SceneObject.Create("child", owner.Object).Add<Recorder>();
        child.Run(Repeat("a"));

        var destroyed = isParent ? owner : child;
        destroyed.Object.Destroy();
        Assert.Equal("a stopped", steps[^1]);
        Assert.False(child.Alive());
    }

    [Fact]
    public void A_routine_that_deactivates_its_object_runs_on_to_its_next_wait()
    {
        owner.Run(DeactivateOwner());
        Host.Frames(3);
        Assert.Equal(["still here"], steps);

        IEnumerator DeactivateOwner()
        {
            yield return null;
            // An iterator cannot be interrupted between two waits, so the next line still runs.
            // The wait after it is never resumed, although two more frames follow.
            owner.Object.SetActive(false);
            steps.Add("still here");
            yield return null;
            steps.Add("never");
        }
    }

    [Fact]
    public void A_routine_that_fails_after_deactivating_its_object_still_runs_its_finally_blocks()
    {
        owner.Run(Outer());
        Host.Frame();
        // Deactivation stops the routines while Inner is still executing, and Inner then throws.
        // Outer is suspended inside its try block at that time, and its finally block must run
        // exactly once nevertheless.
        Assert.Equal(["cleaned up"], steps);

        IEnumerator Outer()
        {
            try { yield return Inner(); }
            finally { steps.Add("cleaned up"); }
        }

        IEnumerator Inner()
        {
            yield return null;
            owner.Object.SetActive(false);
            throw new InvalidOperationException("broken");
        }
    }

    [Fact]
    public void An_exception_is_logged_and_ends_only_its_own_routine()
    {
        var broken = owner.Run(Broken());
        var other = owner.Run(Repeat("other"));
        Host.Frame();
        Assert.False(broken.IsRunning);
        Assert.Single(Logged);

        Assert.True(other.IsRunning);
        // One entry comes from the start and one from the frame in which the routine started
        // before it throws.
        Assert.Equal(["other", "other"], steps);

        static IEnumerator Broken()
        {
            yield return null;
            throw new InvalidOperationException("broken");
        }
    }

    [Fact]
    public void Waiting_for_one_frame_never_ends_in_the_frame_in_which_it_began()
    {
        var firstFrame = -1;
        var lastFrame = -1;
        owner.WhenFrame = _ =>
        {
            // The routine is started from within a frame. Its first part sets firstFrame before
            // Run returns, so later frames start no second one. Resuming it again in the same
            // frame would make both numbers equal.
            if (firstFrame < 0) owner.Run(WaitOneFrame());
        };
        Host.Frames(3);
        Assert.Equal(firstFrame + 1, lastFrame);

        IEnumerator WaitOneFrame()
        {
            firstFrame = Time.Frame;
            yield return null;
            lastFrame = Time.Frame;
        }
    }
}
