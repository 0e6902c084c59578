/*
 * Checks how sequences place tweens, pauses and calls on a common timeline, and how they end. The
 * constructor creates an owner, to which the sequences belong, and a box for the tweens to move.
 * Tests build a sequence, advance the host by chosen frame lengths, and then compare the box
 * position and the notes in the call list, whose order shows the order of the steps.
 */
namespace Zorvane.Engine.Tests;

public sealed class SequenceTests : HostTest
{
    readonly SceneObject owner;
    readonly Rectangle box;
    readonly List<string> calls = [];

    public SequenceTests()
    {
        owner = SceneObject.Create("owner");
        box = SceneObject.Create("box").Rectangle;
    }

    /// <summary>
    /// Returns an action that adds the text only when the sequence invokes it, not while the
    /// sequence is being built.
    /// </summary>
    Action Note(string text) => () => calls.Add(text);

    [Fact]
    public void Steps_can_be_appended_joined_and_inserted()
    {
        // The move fills 0 to 0.2 seconds and the pause 0.2 to 0.3. A joined step starts together
        // with the step appended before it, so the second join fires at 0.2 + 0.05. An inserted
        // step has an absolute time and leaves the end where it is.
        Tweens.Sequence(owner)
            .Append(Tweens.MoveAnchoredX(box, 100, 0.2f).Ease(Ease.Linear))
            .Join(Tweens.MoveAnchoredY(box, 10, 0.1f).OnComplete(Note("joined")))   // after 0.1 seconds
            .Pause(0.1f)
            .Join(Tweens.After(owner, 0.05f, Note("with the pause")))   // after 0.25 seconds
            .Call(Note("call"))   // after 0.3 seconds
            .Insert(0.05f, Tweens.After(owner, 0, Note("inserted")))
            .OnComplete(Note("end"));

        Host.Frame(0.05);
        // A quarter of the linear move has passed: 0.05 / 0.2 * 100 = 25.
        Assert.Equal(25, box.AnchoredPosition.X, 3);
        for (var i = 0; i < 6; i++) Host.Frame(0.05);
        Assert.Equal(["inserted", "joined", "with the pause", "call", "end"], calls);
        Assert.Equal(100, box.AnchoredPosition.X);
    }

    [Fact]
    public void One_long_frame_runs_all_steps_in_order()
    {
        Tweens.Sequence(owner)
            .Append(Tweens.MoveAnchoredX(box, 10, 0.05f))
            .Call(Note("a"))
            .Append(Tweens.MoveAnchoredX(box, 20, 0.05f).OnStart(Note("b")))
            .Call(Note("c"));

        // The frame is longer than the whole sequence of 0.1 seconds, yet the second move must not
        // start before the call between the moves has run.
        Host.Frame(0.25);
        Assert.Equal(["a", "b", "c"], calls);
        Assert.Equal(20, box.AnchoredPosition.X);
    }

    [Fact]
    public void A_repeated_sequence_starts_each_step_from_its_first_value()
    {
        Tweens.Sequence(owner)
            .Append(Tweens.MoveAnchoredX(box, 10, 0.1f).Ease(Ease.Linear))
            .Call(Note("x"))
            .Loops(3);

        Host.Frame(0.1);
        Host.Frame(0.05);
        // At 0.15 seconds the second pass is halfway. It gives 5 only if the pass starts from 0
        // again, not from the 10 that the first pass reached.
        Assert.Equal(5, box.AnchoredPosition.X, 3);

        Host.Frame(0.2);
        Assert.Equal(["x", "x", "x"], calls);
        Assert.Equal(10, box.AnchoredPosition.X);
    }

    [Fact]
    public void A_shake_does_not_disturb_a_simultaneous_move()
    {
        box.AnchoredPosition = new(5, 7);
        var rest = box.AnchoredPosition;
        Tweens.Sequence(owner)
            .Insert(0, Tweens.ShakeAnchored(box, 0.1f, new(10, 10)))
            .Join(Tweens.MoveAnchoredY(box, rest.Y, 0.2f).From(rest.Y + 100));

        // From has already put the box at 7 + 100 before any frame has run.
        var last = box.AnchoredPosition.Y;
        Assert.Equal(107, last);

        for (var i = 0; i < 13; i++)
        {
            Host.Frame();
            // Y may only fall towards its rest. Any vertical offset from the shake would push it
            // above the last value or below the rest.
            Assert.InRange(box.AnchoredPosition.Y, rest.Y, last);
            last = box.AnchoredPosition.Y;
        }
        Assert.Equal(rest, box.AnchoredPosition);
    }

    [Fact]
    public void A_step_with_a_destroyed_target_is_skipped_but_keeps_its_duration()
    {
        var doomed = SceneObject.Create("doomed");
        Tweens.Sequence(owner)
            .Append(Tweens.MoveAnchoredX(doomed.Rectangle, 1, 0.1f).OnComplete(Note("dead")))
            .Call(Note("after"));
        // The target is gone before the first frame. Its step still takes up 0.1 seconds, so the
        // following call waits until then, and its own completion callback never runs.
        doomed.Destroy();

        Host.Frame(0.05);
        Assert.Empty(calls);
        Host.Frame(0.05);
        Assert.Equal(["after"], calls);
    }

    [Fact]
    public void Destroying_the_owner_ends_the_sequence_silently()
    {
        var sequence = Tweens.Sequence(owner).Pause(0.05f).Call(Note("call"));
        owner.Destroy();
        Host.Run(0.1);
        Assert.Empty(calls);
        Assert.False(sequence.IsActive);
    }

    [Fact]
    public void Completing_a_sequence_runs_its_remaining_steps()
    {
        Tweens.Sequence(owner).Append(Tweens.MoveAnchoredX(box, 10, 1)).Call(Note("call")).Complete();
        Assert.Equal(10, box.AnchoredPosition.X);
        Assert.Equal(["call"], calls);
    }

    [Fact]
    public void Killing_a_sequence_skips_its_remaining_steps()
    {
        Tweens.Sequence(owner).Append(Tweens.MoveAnchoredX(box, 10, 1)).Call(Note("call"));
        // The sequence is found by its owner, although the tween inside it targets the box.
        Tweens.Kill(owner);
        Host.Run(1.1);
        Assert.Equal(0, box.AnchoredPosition.X);
        Assert.Empty(calls);
    }

    [Fact]
    public void Adding_steps_to_a_running_sequence_throws()
    {
        var sequence = Tweens.Sequence(owner).Pause(1);
        // The first frame starts the sequence, and from then on its steps are fixed.
        Host.Frame();
        Assert.Throws<InvalidOperationException>(() => sequence.Pause(1));
    }
}
