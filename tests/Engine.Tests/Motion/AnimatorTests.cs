/*
 * Checks the state machine that plays clips on an object: how triggers, values and finished clips
 * choose the state, and what becomes of state and pose when the object is deactivated, copied or
 * destroyed. The tests give the animator a graph, set its parameters, run frames through Host and
 * then read the current state or the position of the view. Parameters take effect in the next
 * frame, whereas Play and Advance act at once. A state shows the start of its clip in the frame
 * that enters it, and its time passes from the following frame, which is why many frame counts are
 * one higher than the clip's length suggests.
 */
namespace Zorvane.Engine.Tests;

public sealed class AnimatorTests : HostTest
{
    sealed class RecordingBehaviour : StateBehaviour
    {
        public readonly List<string> Calls = [];
        public override void OnEnter(Animator a, int state) => Calls.Add($"entered {Name(state)}");
        public override void OnExit(Animator a, int state) => Calls.Add($"left {Name(state)}");
        /// <summary>
        /// A behaviour is told the hash of a state, not its name, so the known names are hashed
        /// until one matches. Any other state gives null and leaves the name out of the entry.
        /// </summary>
        static string? Name(int hash) => Array.Find(["idle", "merge"], name => Animator.Hash(name) == hash);
    }

    readonly SceneObject view;
    readonly Animator animator;

    public AnimatorTests()
    {
        view = SceneObject.Create("view");
        animator = view.Add<Animator>();
    }

    /// <summary>
    /// The empty path addresses the animator's own object. The value starts at 1 rather than 0, so
    /// a test can tell the first pose of the clip from an untouched position.
    /// </summary>
    static Clip Grow(float length, float to = 10) =>
        new Clip("grow", length).X("", new(0, 1), new(length, to, Ease.Linear));

    static AnimatorGraph Merging() => new AnimatorGraph("idle")
        .Trigger("Merge").Float("Speed")
        .State("idle", behaviour: static () => new RecordingBehaviour())
        .State("merge", Grow(0.1f), "Speed", static () => new RecordingBehaviour())
        .Go("idle", "merge", When.Trigger("Merge"))
        .Go("merge", "idle");

    string RecordStates(int frames) => animator.RecordStates(Host, frames);

    /// <summary>Runs the first frames of the state "merge", which takes six and moves the view from 1 to 10.</summary>
    void BeginMerging()
    {
        // A graph that is already set stays, so the method can be called again in the same test.
        animator.Graph ??= Merging();
        animator.Trigger("Merge");
        Host.Frames(3);
    }

    float ViewX => view.Rectangle.AnchoredPosition.X;

    [Fact]
    public void A_trigger_waits_for_its_transition_and_fires_it_only_once()
    {
        BeginMerging();
        // Three calls set the same trigger, which waits until "idle" is reached and is then used
        // up. Were they counted, the 30 frames would have room for further merges.
        for (var i = 0; i < 3; i++) animator.Trigger("Merge");
        Assert.Equal("merge idle merge idle", RecordStates(30));
    }

    [Fact]
    public void The_last_frame_of_a_clip_is_shown_before_its_state_is_left()
    {
        animator.Graph = Merging();
        animator.Trigger("Merge");
        Host.Frame();
        Assert.Equal(1, ViewX);

        // The frame above entered the state at time 0. Six more make up the clip's 0.1 seconds and
        // show its last value, and the state is left one frame later.
        Host.Frames(6);
        Assert.Equal("merge", animator.Current.Name);
        Assert.InRange(animator.Current.NormalizedTime, 1, 1.1f);
        Assert.Equal(10, ViewX);

        Host.Frame();
        Assert.Equal("idle", animator.Current.Name);
    }

    /// <summary>
    /// The order of the transitions is their priority: "Completed" comes before "Available", and
    /// both come before "Off".
    /// </summary>
    static AnimatorGraph Level() => new AnimatorGraph("Off")
        .Bool("Available").Bool("Completed").Trigger("Reset")
        .State("Off").State("Available").State("Completed", Grow(1))
        .Go(AnimatorGraph.Any, "Completed", When.Is("Completed"))
        .Go(AnimatorGraph.Any, "Available", When.Is("Available"))
        .Go(AnimatorGraph.Any, "Off", When.Trigger("Reset"));

    [Fact]
    public void The_first_matching_transition_wins_and_does_not_restart_the_current_state()
    {
        animator.Graph = Level();
        animator.Set("Available", true);
        Host.Frame();
        // Both values are now true for all ten frames. The earlier transition wins, and going on
        // matching must not enter the state again, which would hold its time near 0.
        animator.Set("Completed", true);

        Assert.Equal("Completed", RecordStates(10));
        Assert.InRange(animator.Current.NormalizedTime, 0.14f, 0.16f);   // 9 of 60 frames
    }

    [Fact]
    public void Conditions_that_are_reset_no_longer_lead_to_their_state()
    {
        animator.Graph = Level();
        animator.Set("Available", true);
        animator.Set("Completed", true);
        Host.Frame();

        // ResetTrigger also clears the values declared with Bool. If either were still true, its
        // transition would come before the one to "Off".
        animator.ResetTrigger(Animator.Hash("Available"));
        animator.ResetTrigger(Animator.Hash("Completed"));
        animator.Trigger("Reset");
        Assert.Equal("Off", RecordStates(3));
    }

    [Fact]
    public void A_trigger_can_restart_the_current_state()
    {
        animator.Graph = new AnimatorGraph("a")
            .Trigger("t")
            .State("a", Grow(1))
            .Go(AnimatorGraph.Any, "a", When.Trigger("t"));

        Host.Run(0.5);
        animator.Trigger("t");
        Host.Frame();
        // The state was about half over. Unlike a value that stays true, a trigger enters the
        // current state anew.
        Assert.Equal(0, animator.Current.NormalizedTime);
    }

    [Theory]
    [InlineData(1, 1, 0.5f)]
    [InlineData(2, 1, 1)]
    [InlineData(0, 1, 0)]
    [InlineData(1, 999, 999 / 2f)]
    public void Speeds_multiply(float animatorSpeed, float stateSpeed, float timeAfterHalfASecond)
    {
        animator.Graph = new AnimatorGraph("a").Float("Speed").State("a", new Clip("a", 1), "Speed");
        animator.Speed = animatorSpeed;
        animator.Set("Speed", stateSpeed);

        // This frame enters the state at time 0, so that the half second below counts in full. The
        // result is 0.5 times both speeds: 2 and 1 give 1, while 1 and 999 give 499.5, as the time
        // is not capped at 1.
        Host.Frame();
        Host.Run(0.5);
        Assert.Equal(timeAfterHalfASecond, animator.Current.NormalizedTime, 2);
    }

    [Theory]
    [InlineData("merge", 3)]
    [InlineData("idle", 20)]
    public void Deactivating_restores_the_pose_from_before_all_animations(string state, int frames)
    {
        view.Rectangle.AnchoredPosition = new(7, 0);
        BeginMerging();
        // The first merge is over by now and has left the view at 10. The second must not take
        // that for the original pose: 7 has to come back from the middle of it as well as after
        // it.
        Host.Frames(20);
        animator.Trigger("Merge");
        Host.Frames(frames);
        Assert.Equal(state, animator.Current.Name);

        view.SetActive(false);
        Assert.Equal(7, ViewX);
    }

    [Fact]
    public void A_pose_changed_while_the_object_is_inactive_is_restored_the_next_time()
    {
        BeginMerging();
        view.SetActive(false);
        // Deactivation has already restored the older pose, so this value has to replace it as the
        // one to return to.
        view.Rectangle.AnchoredPosition = new(9, 0);

        view.SetActive(true);
        BeginMerging();
        view.SetActive(false);
        Assert.Equal(9, ViewX);
    }

    [Fact]
    public void Deactivating_leaves_the_current_state_and_forgets_triggers()
    {
        BeginMerging();
        animator.Trigger("Merge");

        view.SetActive(false);
        // Behaviours come in the order of the states in the graph, so index 1 belongs to "merge".
        var merge = animator.Behaviours<RecordingBehaviour>()[1];
        Assert.Equal(["entered merge", "left merge"], merge.Calls);

        view.SetActive(true);
        // Had the pending trigger survived, it would lead from "idle" to "merge" within these
        // frames.
        Assert.Equal("idle", RecordStates(3));
    }

    [Fact]
    public void A_trigger_set_on_an_inactive_object_works_as_soon_as_it_is_active()
    {
        animator.Graph = Merging();
        view.SetActive(false);
        // Deactivation forgets triggers set before it, but one set afterwards is kept for the
        // first active frame.
        animator.Trigger("Merge");
        view.SetActive(true);
        Assert.Equal("merge", RecordStates(1));
    }

    [Fact]
    public void Disabling_the_animator_pauses_it()
    {
        BeginMerging();
        var paused = animator.Current;

        animator.Enabled = false;
        Host.Frames(10);
        Assert.Equal(paused, animator.Current);

        animator.Enabled = true;
        Host.Frames(2);
        Assert.NotEqual(paused, animator.Current);
    }

    [Fact]
    public void An_animator_that_keeps_its_state_goes_on_where_it_was_deactivated()
    {
        animator.KeepState = true;
        BeginMerging();
        var before = animator.Current;

        view.SetActive(false);
        Host.Frames(10);
        view.SetActive(true);

        // The first frame after activation shows the kept state without moving it on; time passes
        // from the second.
        Host.Frame();
        Assert.Equal(before, animator.Current);
        Host.Frame();
        Assert.NotEqual(before, animator.Current);
    }

    [Fact]
    public void Playing_a_state_shows_it_immediately()
    {
        animator.Graph = new AnimatorGraph("a").State("a").State("b", Grow(0.7f));
        // No frame runs in this test, so Play itself has to enter the state and apply its first
        // value.
        animator.Play("b");
        Assert.Equal("b", animator.Current.Name);
        Assert.Equal(1, ViewX);
    }

    [Fact]
    public void Advancing_to_the_end_of_a_clip_makes_the_calls_on_the_way()
    {
        var calls = 0;
        animator.Graph = new AnimatorGraph("a").State("a", Grow(0.7f).Call<Animator>(0.5f, _ => calls++));
        Host.Frames(7);
        Assert.Equal(0, calls);

        var now = animator.Current;
        // Six of the seven frames moved the clip on, to 0.1 of 0.7 seconds. The remaining 0.6 pass
        // the call at 0.5 and end exactly at 1.
        animator.Advance(now.Length * (1 - now.NormalizedTime));

        Assert.Equal(1, calls);
        Assert.Equal(1, animator.Current.NormalizedTime);
        Assert.Equal(10, ViewX);
    }

    [Fact]
    public void Copies_share_the_graph_but_have_their_own_state()
    {
        view.Add<ClipPlayer>().PlayOnEnable = Grow(1);
        BeginMerging();

        // The original is in the middle of "merge" here, while its copy begins in the initial
        // state of the same graph.
        var copy = animator.Instantiate();
        Host.Frame();

        Assert.Equal("merge", animator.Current.Name);
        Assert.Equal("idle", copy.Current.Name);
        Assert.Same(animator.Graph, copy.Graph);
        Assert.Same(view.Get<ClipPlayer>()!.PlayOnEnable, copy.Get<ClipPlayer>()!.PlayOnEnable);
    }

    [Fact]
    public void Unknown_names_are_logged_and_an_invalid_graph_throws()
    {
        animator.Graph = Merging();
        animator.Trigger("Marge");
        animator.Play("Marge");
        Assert.Equal(2, Logged.Count);

        // Assigning a graph with a transition to an undeclared state does not throw yet; reading
        // the current state does.
        animator.Graph = new AnimatorGraph("a").State("a").Go("a", "b");
        Assert.Throws<InvalidOperationException>(() => animator.Current);
    }

    [Theory]
    [InlineData("destroys its object")]
    [InlineData("deactivates its object")]
    [InlineData("disables the animator")]
    public void A_clip_may_end_its_own_animation(string how)
    {
        // The call comes halfway through the clip, from inside the animator's own step, which has
        // to end quietly after its object or itself was switched off.
        var clip = Grow(0.1f).Call<Animator>(0.05f, playing =>
        {
            if (how == "destroys its object") playing.Object.Destroy();
            else if (how == "deactivates its object") playing.Object.SetActive(false);
            else playing.Enabled = false;
        });
        animator.Graph = new AnimatorGraph("a").State("a", clip);

        Host.Frames(10);

        Assert.False(animator.Alive() && animator.IsActiveAndEnabled);
        Assert.Empty(Logged);
    }
}
