namespace Zorvane.Engine.Tests;

public sealed class AnimatorTests : HostTest
{
    sealed class RecordingBehaviour : StateBehaviour
    {
        public readonly List<string> Calls = [];
        public override void OnEnter(Animator a, int state) => Calls.Add($"+{Name(state)}");
        public override void OnExit(Animator a, int state) => Calls.Add($"-{Name(state)}");
        static string Name(int hash) => Array.Find(["idle", "merge", "open"], n => Animator.Hash(n) == hash)!;
    }

    readonly SceneObject view;
    readonly Animator animator;

    public AnimatorTests()
    {
        view = SceneObject.Create("view");
        animator = view.Add<Animator>();
    }

    static Clip Grow(float length, float to = 10) =>
        new Clip("grow", length).X("", new(0, 1), new(length, to, Ease.Linear));

    AnimatorGraph Merging() => new AnimatorGraph("idle")
        .Trigger("Merge").Int("Stage").Float("Speed")
        .State("idle", behaviour: static () => new RecordingBehaviour())
        .State("merge", Grow(0.1f), "Speed", static () => new RecordingBehaviour())
        .Go("idle", "merge", When.Trigger("Merge"))
        .Go("merge", "idle");

    string RecordStates(int frames) => animator.RecordStates(Host, frames);

    [Fact]
    public void A_trigger_waits_for_its_transition_and_fires_it_only_once()
    {
        animator.Graph = Merging();
        animator.Trigger("Merge");
        Host.Frames(2);
        for (var i = 0; i < 3; i++) animator.Trigger("Merge");
        Assert.Equal("merge idle merge idle", RecordStates(30));
    }

    [Fact]
    public void The_last_frame_of_a_clip_is_shown_before_its_state_is_left()
    {
        animator.Graph = Merging();
        animator.Trigger("Merge");
        Host.Frame();
        Assert.Equal(1, view.Rectangle.AnchoredPosition.X);

        Host.Frames(6);
        Assert.Equal(("merge", true), (animator.Current.Name, animator.Current.NormalizedTime >= 1));
        Assert.Equal(10, view.Rectangle.AnchoredPosition.X);

        Host.Frame();
        Assert.Equal("idle", animator.Current.Name);
    }

    [Fact]
    public void The_first_matching_transition_wins_and_does_not_restart_the_current_state()
    {
        animator.Graph = new AnimatorGraph("Off")
            .Bool("Off").Bool("Available").Bool("Completed").Trigger("Reset")
            .State("Off").State("Available").State("Completed", Grow(1))
            .Go(AnimatorGraph.Any, "Completed", When.Is("Completed"))
            .Go(AnimatorGraph.Any, "Available", When.Is("Available"))
            .Go(AnimatorGraph.Any, "Off", When.Trigger("Reset"));

        animator.Set("Available", true);
        Host.Frame();
        animator.Set("Completed", true);
        Assert.Equal("Completed", RecordStates(10));
        Assert.InRange(animator.Current.NormalizedTime, 0.14f, 0.16f);

        string[] parameters = ["Off", "Available", "Completed"];
        foreach (var parameter in parameters) animator.ResetTrigger(Animator.Hash(parameter));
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
        Assert.Equal(0, animator.Current.NormalizedTime);
    }

    [Theory]
    [InlineData(1, 1, 0.5f)]
    [InlineData(2, 1, 1)]
    [InlineData(0, 1, 0)]
    [InlineData(1, 999, 999 / 2f)]
    public void Speeds_multiply(float own, float parameter, float time)
    {
        animator.Graph = new AnimatorGraph("a").Float("Speed").State("a", new Clip("a", 1), "Speed");
        animator.Speed = own;
        animator.Set("Speed", parameter);

        Host.Frame();
        Host.Run(0.5);
        Assert.Equal(time, animator.Current.NormalizedTime, 2);
    }

    [Fact]
    public void Deactivating_resets_the_pose_the_state_and_triggers()
    {
        view.Rectangle.AnchoredPosition = new(7, 0);
        animator.Graph = Merging();
        animator.Set("Stage", 3);
        animator.Trigger("Merge");
        Host.Frames(3);

        animator.Trigger("Merge");
        view.SetActive(false);
        Assert.Equal(7, view.Rectangle.AnchoredPosition.X);
        Assert.Equal(["+merge", "-merge"], animator.Behaviours<RecordingBehaviour>()[1].Calls);

        view.SetActive(true);
        Assert.Equal("idle", RecordStates(3));

        view.SetActive(false);
        animator.Trigger("Merge");
        view.SetActive(true);
        Assert.Equal("merge", RecordStates(1));

        animator.Trigger("Merge");
        Assert.Equal("merge idle merge idle", RecordStates(30));
        view.SetActive(false);
        Assert.Equal(7, view.Rectangle.AnchoredPosition.X);

        view.Rectangle.AnchoredPosition = new(9, 0);
        view.SetActive(true);
        animator.Trigger("Merge");
        Host.Frames(3);
        view.SetActive(false);
        Assert.Equal(9, view.Rectangle.AnchoredPosition.X);
    }

    [Fact]
    public void Disabling_the_animator_pauses_it_and_KeepState_preserves_its_state_while_inactive()
    {
        animator.Graph = Merging();
        animator.Trigger("Merge");
        Host.Frames(4);
        var at = animator.Current;

        animator.Enabled = false;
        Host.Frames(10);
        Assert.Equal(at, animator.Current);

        animator.Enabled = true;
        animator.KeepState = true;
        view.SetActive(false);
        Host.Frames(10);
        view.SetActive(true);

        Host.Frame();
        Assert.Equal(at, animator.Current);
        Host.Frame();
        Assert.NotEqual(at, animator.Current);
    }

    [Fact]
    public void Playing_a_state_shows_it_immediately_and_advancing_runs_its_calls()
    {
        var calls = 0;
        var clip = Grow(0.7f).Call<Animator>(0.5f, _ => calls++);
        animator.Graph = new AnimatorGraph("a").State("a").State("b", clip);

        animator.Play("b");
        Assert.Equal(("b", 1), (animator.Current.Name, view.Rectangle.AnchoredPosition.X));

        Host.Frames(7);
        var now = animator.Current;
        animator.Advance(now.Length * (1 - now.NormalizedTime));
        Assert.Equal((1, 1, 10), (calls, animator.Current.NormalizedTime, view.Rectangle.AnchoredPosition.X));
    }

    [Fact]
    public void Copies_share_the_graph_but_have_their_own_state()
    {
        animator.Graph = Merging();
        view.Add<ClipPlayer>().PlayOnEnable = Grow(1);
        animator.Trigger("Merge");
        Host.Frame();

        var copy = animator.Instantiate();
        Host.Frame();
        Assert.Equal(("merge", "idle"), (animator.Current.Name, copy.Current.Name));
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

        animator.Graph = new AnimatorGraph("a").State("a").Go("a", "b");
        Assert.Throws<InvalidOperationException>(() => animator.Current);
    }

    [Fact]
    public void A_clip_call_may_destroy_or_deactivate_the_animated_object()
    {
        Action<Animator>[] ends =
        [
            static a => a.Object.Destroy(),
            static a => a.Object.SetActive(false),
            static a => a.Enabled = false,
        ];
        foreach (var end in ends)
        {
            var clip = Grow(0.1f).Call(0.05f, end);
            var other = SceneObject.Create("other").Add<Animator>();
            other.Graph = new AnimatorGraph("a").State("a", clip);
            Host.Frames(10);
        }
        Assert.Empty(Logged);
    }
}
