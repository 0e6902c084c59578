using System.Collections;

namespace Zorvane.Engine.Tests;

public sealed class RoutineTests : HostTest
{
    readonly List<string> steps = [];
    readonly Recorder owner;

    public RoutineTests() => owner = SceneObject.Create("owner").Add<Recorder>();

    IEnumerator Steps(string name, params object?[] waits)
    {
        try
        {
            for (var i = 0; i < waits.Length; i++)
            {
                steps.Add($"{name}{i}");
                yield return waits[i];
            }
            steps.Add($"{name} end");
        }
        finally
        {
            steps.Add($"{name} closed");
        }
    }

    [Fact]
    public void A_routine_without_waits_completes_synchronously()
    {
        var routine = owner.Run(Steps("a"));
        Assert.Equal(["a end", "a closed"], steps);
        Assert.False(routine.IsRunning);
    }

    [Fact]
    public void A_routine_resumes_in_the_same_step_in_which_its_inner_routine_ends()
    {
        owner.Run(Steps("a", null, Steps("b", [null]), null));
        Host.Frame();
        Assert.Equal("b0", steps[^1]);
        Host.Frame();
        Assert.Equal("a2", steps[^1]);
        Host.Frame();
        Assert.Equal("a closed", steps[^1]);
    }

    [Theory]
    [InlineData(1f, 0.65, true)]
    [InlineData(1f, 0.6, false)]
    [InlineData(0f, 2.0, false)]
    public void Waiting_for_seconds_uses_game_time(float scale, double run, bool over)
    {
        Time.Scale = scale;
        var routine = owner.Run(Steps("a", Wait.Seconds(0.65f)));
        Host.Run(run);
        Assert.Equal(over, !routine.IsRunning);
    }

    [Fact]
    public void Waiting_in_real_time_does_not_depend_on_game_time()
    {
        Time.Scale = 0;
        Host.Run(1);
        var routine = owner.Run(Steps("a", Wait.RealSeconds(0.5f)));
        Host.Run(0.4);
        Assert.True(routine.IsRunning);
        Host.Run(0.2);
        Assert.False(routine.IsRunning);
    }

    [Fact]
    public void Deactivating_the_object_stops_its_routines_but_disabling_the_component_does_not()
    {
        Routine[] routines = [owner.Run(Steps("a", null, null, null)), owner.Run(Steps("b", null, null, null))];
        owner.Enabled = false;
        Host.Frame();
        Assert.Equal("b1", steps[^1]);

        owner.Object.SetActive(false);
        Assert.Equal(["b closed", "a closed"], steps.TakeLast(2));
        Assert.All(routines, static routine => Assert.False(routine.IsRunning));

        var other = owner.Run(Steps("c", [null]));
        Assert.False(other.IsRunning);
        Assert.DoesNotContain("c0", steps);
        Assert.Single(Logged);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Destroying_an_object_or_its_parent_stops_its_routines_at_once(bool isParent)
    {
        var child = SceneObject.Create("child", owner.Object).Add<Recorder>();
        child.Run(Steps("a", null, null));

        var destroyed = isParent ? owner : child;
        destroyed.Object.Destroy();
        Assert.Equal("a closed", steps[^1]);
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
            owner.Object.SetActive(false);
            steps.Add("still here");
            yield return null;
            steps.Add("never");
        }
    }

    [Fact]
    public void An_exception_ends_the_routine_and_is_logged()
    {
        var routine = owner.Run(Broken());
        owner.Run(Steps("b", [null]));
        Host.Frame();
        Assert.False(routine.IsRunning);
        Assert.Equal("b closed", steps[^1]);
        Assert.Single(Logged);

        static IEnumerator Broken()
        {
            yield return null;
            throw new InvalidOperationException("broken");
        }
    }

    [Fact]
    public void Waiting_for_one_frame_never_ends_in_the_frame_in_which_it_began()
    {
        var frame = -1;
        Host.Frame();
        owner.WhenFrame = r =>
        {
            r.WhenFrame = null;
            r.Run(Next());
        };
        Host.Frames(3);
        Assert.Equal(2, frame);

        IEnumerator Next()
        {
            yield return null;
            frame = Time.Frame;
        }
    }
}
