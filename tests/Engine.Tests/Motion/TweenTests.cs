/*
 * Checks the timing, callbacks, ending and targets of single tweens, and the specific tweens for
 * rotation, shakes, punches and paths. Many tests animate the value field through a helper whose
 * target is the owner, while others move the box. The host advances time in frames of chosen
 * length, so expected values can be worked out by hand. Killing, completing or destroying a target
 * is tested both from outside and from within callbacks, and the host's log shows whether a
 * callback failed.
 */
using System.Collections;
using System.Numerics;

namespace Zorvane.Engine.Tests;

public sealed class TweenTests : HostTest
{
    readonly Recorder owner;
    readonly Rectangle box;
    float value;

    public TweenTests()
    {
        owner = SceneObject.Create("owner").Add<Recorder>();
        box = SceneObject.Create("box").Rectangle;
    }

    /// <summary>
    /// The getter lets the tween read its start value from the field and the setter writes each new
    /// one. The owner is the target, so Tweens.Kill(owner) reaches these tweens.
    /// </summary>
    Tween Value(float to, float seconds) => Tweens.Value(owner, () => value, v => value = v, to, seconds);

    [Fact]
    public void A_tween_has_finished_when_a_routine_of_equal_duration_resumes()
    {
        var seen = 0f;
        Host.Frame(0.1);
        Value(1, 0.65f);
        owner.Run(Wait());

        // The uneven lengths provoke rounding errors in the summed time. Tween and routine must
        // still agree on the frame in which 0.65 seconds have passed, and the tween must update
        // first, or the routine would see a value below 1.
        double[] frames = [0.013, 0.2, 0.0171, 0.1, 0.08, 0.0099, 0.23];   // 0.65 seconds in total
        foreach (var seconds in frames) Host.Frame(seconds);
        Assert.Equal(1, value);
        Assert.Equal(1, seen);

        IEnumerator Wait()
        {
            yield return Engine.Wait.Seconds(0.65f);
            seen = value;
        }
    }

    [Theory]
    [InlineData(1, LoopKind.Restart, 1)]
    [InlineData(5, LoopKind.Yoyo, 1)]
    [InlineData(2, LoopKind.Yoyo, 0)]
    public void Loops_end_on_time_at_their_exact_end_value(int loops, LoopKind kind, float end)
    {
        var completed = 0;
        Value(1, 0.33f).Loops(loops, kind).OnComplete(() => completed++);

        // Stops 0.05 seconds before the end and then goes 0.05 past it. Five passes last 1.65
        // seconds, so the checks are at 1.6 and 1.7. A yoyo ends at 1 after an odd number of
        // passes and at its start after an even number.
        Host.Run(0.33 * loops - 0.05);
        Assert.Equal(0, completed);
        Host.Run(0.1);
        Assert.Equal(end, value);
        Assert.Equal(1, completed);
    }

    [Fact]
    public void An_endless_tween_runs_until_killed_and_keeps_its_last_value()
    {
        var glow = Value(1, 0.1f).Ease(Ease.Linear).Loops(-1, LoopKind.Yoyo);
        Host.Run(0.55);   // the middle of the sixth pass
        Assert.True(glow.IsActive);

        glow.Kill();
        // The sixth pass runs back from 1 to 0, and half of it leaves 0.5. Killing neither resets
        // the value nor jumps to an end.
        Assert.Equal(0.5f, value, 3);
        Host.Frame();
        Assert.Equal(0.5f, value, 3);
    }

    [Fact]
    public void Callbacks_run_in_order_around_value_updates()
    {
        List<string> calls = [];
        // The getter is constant, so the tween runs from 0 to 1. Multiplying by 10 gives whole
        // numbers for the text: halfway is 5.
        Tweens.Value(owner, () => 0, v => calls.Add($"{v * 10}"), 1, 0.2f)
            .Ease(Ease.Linear)
            .OnStart(() => calls.Add("start"))
            .OnUpdate(t => calls.Add($"at {t.Fraction * 10}"))
            .OnComplete(() => calls.Add("end"));

        // The tween ends in the second frame. The third shows that no callback runs after the end.
        for (var i = 0; i < 3; i++) Host.Frame(0.1);
        Assert.Equal(["start", "5", "at 5", "10", "at 10", "end"], calls);
    }

    [Fact]
    public void The_start_value_is_read_after_the_delay()
    {
        Value(10, 0.2f).Ease(Ease.Linear).Delay(0.1f);
        // Changed after the tween was created but before its delay is over, so the tween must
        // start from 6, not from 0.
        value = 6;

        Host.Frame(0.05);
        Assert.Equal(6, value);
        Host.Frame(0.15);
        Assert.Equal(8, value, 4);   // halfway from 6 to 10
    }

    [Fact]
    public void An_explicit_start_value_applies_immediately_despite_a_delay()
    {
        Tweens.Scale(box, 1, 1).From(0.5f).Delay(5);
        Assert.Equal(new Vector3(0.5f), box.LocalScale);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    [InlineData(float.NaN)]
    [InlineData(float.PositiveInfinity)]
    public void Without_a_duration_the_value_is_set_immediately_and_the_tween_completes_next_frame(float seconds)
    {
        var completed = false;
        // Zero, negative and non-finite durations are treated alike: the end value is written on
        // creation, but completion waits for a frame, which leaves time to attach callbacks.
        var tween = Value(7, seconds).OnComplete(() => completed = true);
        Assert.Equal(7, value);
        Assert.False(completed);
        Assert.True(tween.IsActive);

        // Shows that the completing frame does not write the end value again, as 3 would then
        // become 7.
        value = 3;
        Host.Frame();
        Assert.Equal(3, value);
        Assert.True(completed);
        Assert.False(tween.IsActive);
    }

    [Fact]
    public void A_yoyo_without_a_duration_ends_at_its_start_value()
    {
        // The first pass leads to 1.3 and the second back to 1, even though neither takes any
        // time.
        Tweens.Scale(box, 1.3f, 0).Loops(2, LoopKind.Yoyo);
        Host.Frame();
        Assert.Equal(Vector3.One, box.LocalScale);
    }

    [Fact]
    public void Completing_runs_the_callback_synchronously()
    {
        Tween? held = null;
        held = Value(4, 1).OnComplete(() => held = null);
        Host.Frame();
        // The callback runs inside this call and clears the variable, so the next line already
        // finds null.
        held.Complete();
        Assert.Null(held);
        Assert.Equal(4, value);
    }

    [Fact]
    public void A_tween_may_complete_or_kill_itself_in_a_callback()
    {
        // Three frames are far shorter than the duration of one second, so these tweens can only
        // end through their own callbacks. A completed one calls OnComplete exactly once and a
        // killed one does not. The third ends itself by way of its target, before its first
        // update.
        List<string> calls = [];
        Value(1, 1).OnUpdate(t => t.Complete()).OnComplete(() => calls.Add("completed"));
        Value(1, 1).OnUpdate(t => t.Kill()).OnComplete(() => calls.Add("killed"));
        Value(1, 1).OnStart(() => Tweens.Kill(owner, complete: true)).OnComplete(() => calls.Add("at start"));

        Host.Frames(3);
        Assert.Equal(["completed", "at start"], calls);
        Assert.Empty(Logged);
    }

    [Fact]
    public void Destroying_a_target_ends_its_tweens_silently_and_leaves_others_running()
    {
        var doomed = SceneObject.Create("doomed");
        var completed = false;
        // The target dies in the update callback, so the completion that would follow must be
        // dropped. The tween on the owner has to go on regardless.
        Tweens.MoveAnchoredX(doomed.Rectangle, 5, 0.01f)
            .OnUpdate(_ => doomed.Destroy())
            .OnComplete(() => completed = true);
        Value(1, 0.05f);

        Host.Run(0.1);
        Assert.False(completed);
        Assert.Equal(1, value);
        Assert.Empty(Logged);
    }

    [Fact]
    public void A_failing_callback_is_logged_and_the_tween_continues()
    {
        Value(1, 0.05f)
            .OnUpdate(static _ => throw new InvalidOperationException("broken"))
            .OnComplete(() => value = 100);

        // One frame covers the whole duration, so there is one update and one logged exception.
        // The completion callback still runs afterwards and sets 100.
        Host.Frame(0.1);
        Assert.Equal(100, value);
        Assert.Single(Logged);
    }

    [Fact]
    public void Killing_affects_all_tweens_of_exactly_this_target()
    {
        Value(1, 0.1f);
        Value(2, 0.1f);
        Tweens.MoveAnchoredX(box, 50, 0.1f);

        Tweens.Kill(owner);
        Tweens.Kill(box.Object);   // not the target, which is its rectangle
        Host.Run(0.1);

        Assert.Equal(0, value);
        Assert.Equal(50, box.AnchoredPosition.X);
    }

    [Fact]
    public void An_inactive_object_is_still_animated()
    {
        Tweens.MoveAnchoredX(box, 50, 0.1f);
        box.Object.SetActive(false);
        Host.Run(0.1);
        Assert.Equal(50, box.AnchoredPosition.X);
    }

    [Fact]
    public void The_most_recent_tween_wins()
    {
        Value(1, 0.1f);
        // Both tweens write the same field in each frame. The later one writes last, so its end
        // value remains.
        Value(2, 0.1f);
        Host.Run(0.1);
        Assert.Equal(2, value);
    }

    [Fact]
    public void A_thousand_running_tweens_allocate_nothing()
    {
        // Two tweens per pass make 1000. They are endless and take 100 seconds per loop, so none
        // ends during the measurement.
        for (var i = 0; i < 500; i++)
        {
            Value(i, 100).Loops(-1, LoopKind.Yoyo);
            Tweens.MoveAnchored(box, new(i, i), 100);
        }
        Tweens.Step();   // warm-up

        int collections;
        long allocated;
        do
        {
            // A garbage collection may distort the result, so repeat this until there is none.
            collections = GC.CollectionCount(0);
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 10; i++) Tweens.Step();
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        while (collections != GC.CollectionCount(0));
        Assert.Equal(0, allocated);
    }

    [Fact]
    public void Unscaled_tweens_run_while_game_time_is_stopped()
    {
        Time.Scale = 0;
        // Real time passes before the tweens exist. The check after another 0.05 seconds fails if
        // an unscaled tween counts that earlier second.
        Host.Run(1);
        var waited = false;
        Tweens.After(owner, 0.1f, () => waited = true).Unscaled();
        Value(1, 0.1f);

        Host.Run(0.05);
        Assert.False(waited);
        Host.Run(0.15);
        Assert.True(waited);
        // The scaled tween has made no progress because game time stood still.
        Assert.Equal(0, value);
    }

    [Theory]
    [InlineData(350, 10, 0)]
    [InlineData(10, -170, -80)]
    public void Rotation_takes_the_shortest_path(float from, float to, float halfway)
    {
        // From 350 to 10 the short way is 20 degrees up through 360, which is the same angle as 0.
        // From 10 to -170 both ways are 180 degrees long, and the expected -80 means that it turns
        // downwards.
        box.RotationZ = from;
        Tweens.Rotate(box, to, 0.2f).Ease(Ease.Linear);

        Host.Frame(0.1);
        AssertSameAngle(halfway, box.RotationZ);
        Host.Frame(0.1);
        AssertSameAngle(to, box.RotationZ);

        // The remainder lies between -180 and 180, so angles that differ by full turns, such as
        // 360 and 0, count as equal.
        static void AssertSameAngle(float expected, float actual) =>
            Assert.Equal(0, MathF.IEEERemainder(actual - expected, 360), 2);
    }

    [Fact]
    public void A_shake_ends_at_the_original_position()
    {
        box.AnchoredPosition = new(20, 30);
        var farthest = 0f;
        Tweens.ShakeAnchored(box, 0.5f, new(10, 10))
            .OnUpdate(_ => farthest = Math.Max(farthest, Vector2.Distance(box.AnchoredPosition, new(20, 30))));

        Host.Run(0.5);
        Assert.Equal(new(20, 30), box.AnchoredPosition);
        // The lower bound proves that the box really moved, and the upper one that it stayed
        // within the strength of 10, with a little room for rounding.
        Assert.InRange(farthest, 6, 10.01f);
    }

    [Fact]
    public void A_punch_reaches_its_strength_and_can_be_restarted_without_drift()
    {
        // With these arguments and a linear ease, the peak is at half the duration: 1 + 0.5 = 1.5.
        Tweens.PunchScale(box, new(0.5f, 0.5f, 0), 0.3f, 1, 1).Ease(Ease.Linear);
        Host.Frame(0.15);
        Assert.Equal(1.5f, box.LocalScale.X, 3);

        // Completing puts the box back to its resting scale before the next punch reads its start
        // value. A plain kill would leave it at 1.5, and the second punch would return there.
        Tweens.Kill(box, complete: true);
        Tweens.PunchScale(box, new(0.5f, 0.5f, 0), 0.3f, 1, 1);
        Host.Run(0.4);
        Assert.Equal(Vector3.One, box.LocalScale);
    }

    [Fact]
    public void A_path_of_lines_is_followed_at_constant_speed()
    {
        Vector3[] corners = [new(-1, 0, 0), new(3, 0, 0), new(3, -1, 0), new(-1, -1, 0)];   // 9 units long
        // 9 units in 0.9 seconds make one unit per frame of 0.1 seconds, whatever the length of
        // each line: 4, 1 and 4.
        Tweens.Path(box, PathKind.Line, corners, 0.9f).Ease(Ease.Linear);

        Vector3[] stops =
        [
            new(0, 0, 0), new(1, 0, 0), new(2, 0, 0), new(3, 0, 0),
            new(3, -1, 0), new(2, -1, 0), new(1, -1, 0), new(0, -1, 0), new(-1, -1, 0),
        ];
        foreach (var stop in stops)
        {
            Host.Frame(0.1);
            Assert.Equal(0, Vector3.Distance(stop, box.WorldPosition), 4);
        }
    }

    [Fact]
    public void A_curved_path_is_followed_at_constant_speed_although_its_points_are_uneven()
    {
        // The points lie on a straight line but are crowded at its start. Using time directly as
        // the Bezier parameter would give y = 0.23 after a third of the time, whereas constant
        // speed gives 0.5.
        Vector3[] points = [new(3, 0, 0), new(3, 0.2f, 0), new(3, 0.4f, 0), new(3, 1.5f, 0)];
        Tweens.Path(box, PathKind.Bezier, points, 0.3f).Ease(Ease.Linear);

        foreach (var y in (float[])[0.5f, 1, 1.5f])
        {
            Host.Frame(0.1);
            Assert.Equal(0, Vector3.Distance(new(3, y, 0), box.WorldPosition), 4);
        }
    }
}
