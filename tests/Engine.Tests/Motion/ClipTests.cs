/*
 * Checks how a ClipPlayer moves values, makes calls, queues clips and notifies components. The
 * constructor builds a screen with a listener, below it the view with the player, and below that
 * an icon whose horizontal position serves most tests as the visible result. A clip that is played
 * shows its start in the next frame, and its time passes from the frame after that. Calls can
 * reach a component on a parent of the player's object, whereas notifications of animated values
 * go to the animated children and not up to the screen.
 */
namespace Zorvane.Engine.Tests;

public sealed class ClipTests : HostTest
{
    sealed class Look : Component, IAnimatedValuesListener
    {
        public float Fill;
        public int Notifications;
        public readonly List<string> Calls = [];
        public void OnValuesAnimated() => Notifications++;
    }

    sealed class PlayOnCreated : Component
    {
        public Clip? Clip;
        /// <summary>
        /// Requires a ClipPlayer on the same object and starts the clip while that object is still
        /// being created.
        /// </summary>
        protected internal override void OnCreated() => Get<ClipPlayer>()!.Play(Clip!);
    }

    readonly SceneObject view;
    readonly Look look;
    readonly ClipPlayer player;

    public ClipTests()
    {
        var screen = SceneObject.Create("screen");
        look = screen.Add<Look>();
        view = SceneObject.Create("view", screen);
        _ = new SceneObject("Icon", view);
        player = view.Add<ClipPlayer>();
    }

    /// <summary>
    /// The icon moves evenly from 0, so a target of 8 gives 4 halfway through the clip.
    /// </summary>
    static Clip Move(string name, float to, float length = 0.2f) =>
        new Clip(name, length).X("Icon", new(0, 0), new(length, to, Ease.Linear));

    float IconX => view.Children[0].Rectangle.AnchoredPosition.X;

    void RunFrames(int count, double seconds)
    {
        for (var i = 0; i < count; i++) Host.Frame(seconds);
    }

    /// <summary>
    /// Steps of 0.05 land on each call, 0.15 skips over the middle one, and 0.25 passes the whole
    /// clip at once. The calls are added out of order, so their times must decide.
    /// </summary>
    [Theory]
    [InlineData(0.05)]
    [InlineData(0.15)]
    [InlineData(0.25)]
    public void Each_call_is_made_once_in_time_order(double frameSeconds)
    {
        player.Play(new Clip("c", 0.2f)
            .Call<Look>(0.2f, static l => l.Calls.Add("end"))
            .Call<Look>(0, static l => l.Calls.Add("start"))
            .Call<Look>(0.1f, static l => l.Calls.Add("middle")));
        RunFrames(8, frameSeconds);
        Assert.Equal(["start", "middle", "end"], look.Calls);
    }

    [Fact]
    public void A_looping_clip_repeats_its_values_and_calls()
    {
        player.Play(new Clip("c", 0.1f, loop: true)
            .X("Icon", new(0, 0), new(0.1f, 10, Ease.Linear))
            .Call<Look>(0.1f, static l => l.Calls.Add("end")));
        Host.Frame();   // shows the start

        // Eight steps make 0.4 seconds, which is four rounds with one call each. The extra step
        // below is half a round and gives 5.
        RunFrames(8, seconds: 0.05);
        Assert.Equal(["end", "end", "end", "end"], look.Calls);

        Host.Frame(0.05);
        Assert.Equal(5, IconX, 2);
    }

    [Fact]
    public void A_missing_receiver_of_a_repeated_call_is_logged_once()
    {
        // Neither the view nor the screen has a Recorder. The call comes due in several rounds,
        // but is reported just once.
        player.Play(new Clip("c", 0.1f, loop: true).Call<Recorder>(0.05f, static _ => { }));
        RunFrames(9, seconds: 0.05);
        Assert.Single(Logged);
    }

    [Fact]
    public void Calls_to_an_object_destroyed_in_the_same_frame_are_skipped_silently()
    {
        // Both calls are due at the same time, and the first destroys their receiver together with
        // the player below it. The second is dropped without the log entry that a receiver never
        // found would cause.
        player.Play(new Clip("c", 0.2f)
            .Call<Look>(0.1f, static l => l.Object.Destroy())
            .Call<Look>(0.1f, static l => l.Calls.Add("late")));
        RunFrames(4, seconds: 0.1);
        Assert.Empty(look.Calls);
        Assert.Empty(Logged);
    }

    [Fact]
    public void A_clip_starts_at_its_first_value_and_ends_exactly_at_its_last()
    {
        player.Play(Move("a", to: 30, length: 0.3f).X("Missing", new ClipKey(0, 5)));   // skips what is missing

        Host.Frame();
        Assert.Equal(0, IconX);

        Host.Run(0.15);
        Assert.Equal(15, IconX, 3);

        Host.Run(0.15);
        Assert.Equal(30, IconX);
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void A_value_without_a_key_at_0_starts_from_its_current_value()
    {
        view.Children[0].Rectangle.AnchoredPosition = new(10, 0);
        // The single key is at the end, so the position at the start, 10, serves as the first
        // value and halfway gives 15.
        player.Play(new Clip("a", 0.1f).X("Icon", new ClipKey(0.1f, 20, Ease.Linear)));
        Host.Frame();
        Host.Frame(0.05);
        Assert.Equal(15, IconX, 3);
    }

    [Fact]
    public void Queued_clips_play_in_turn()
    {
        player.Play(Move("a", to: 1));
        player.Queue(Move("b", to: 2));

        // Each clip takes 0.2 seconds: after 0.25 the second has begun, and after 0.45 it is over.
        Host.Run(0.25);
        Assert.InRange(IconX, 0, 1.9f);
        Host.Run(0.2);
        Assert.Equal(2, IconX);
    }

    [Fact]
    public void Playing_the_current_clip_again_continues_it()
    {
        var clip = Move("a", to: 1);
        player.Play(clip);
        Host.Frames(3);

        // Two of twelve steps are done, about 0.17. Playing the same clip again must keep that
        // value, and the next frame gives 0.25; a restart would give 0.
        player.Play(clip);
        Assert.InRange(IconX, 0.1f, 0.3f);
        Host.Frame();
        Assert.InRange(IconX, 0.2f, 0.4f);
    }

    [Fact]
    public void Playing_another_clip_clears_the_queue()
    {
        player.Play(Move("a", to: 1));
        player.Queue(Move("b", to: 2));
        player.Play(Move("c", to: 3));
        // This is long enough for the third clip and a queued one, which would end at 2 if it were
        // still waiting.
        Host.Run(0.5);
        Assert.Equal(3, IconX);
    }

    [Fact]
    public void A_pose_can_be_shown_without_playing()
    {
        player.ShowPose(Move("a", 8), normalizedTime: 0.5f);
        Assert.Equal(4, IconX, 3);

        Host.Frames(3);
        Assert.Equal(4, IconX, 3);
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void Playing_on_an_inactive_object_shows_the_end_without_calls()
    {
        view.SetActive(false);
        // The end is applied inside Play, without a frame, and the call at 0.1 is passed over in
        // silence.
        player.Play(Move("a", 8).Call<Look>(0.1f, static l => l.Calls.Add("call")));
        Assert.Equal(8, IconX);
        Assert.Empty(look.Calls);
    }

    [Fact]
    public void Clips_keep_their_speed_if_the_first_one_starts_while_the_object_is_created()
    {
        var template = new SceneObject("template");
        _ = new SceneObject("Icon", template);
        template.Add<ClipPlayer>();
        template.Add<PlayOnCreated>().Clip = Move("a", 10, 0.1f);

        var copy = template.Instantiate(view);
        copy.SetActive(true);
        Host.Run(0.3);

        copy.Get<ClipPlayer>()!.Play(Move("b", 40, 0.4f));
        // The first of these frames shows the start, and the second moves 0.1 of 0.4 seconds, a
        // quarter of 40. Running at double speed would give 20.
        Host.Frame(0.1);
        Host.Frame(0.1);
        Assert.Equal(10, copy.Children[0].Rectangle.AnchoredPosition.X, 0.01f);
    }

    [Fact]
    public void Speed_0_pauses_the_clip()
    {
        player.Play(Move("a", 10));
        // The first frame shows the start and six more cover half of the clip, so 5 is held while
        // the speed is 0.
        Host.Frames(7);

        player.Speed = 0;
        Host.Run(1);
        Assert.Equal(5, IconX, 3);
        Assert.True(player.IsPlaying);
    }

    [Fact]
    public void Child_components_are_notified_once_per_frame_of_animated_values()
    {
        var inside = view.Children[0].Add<Look>();
        var clip = Move("a", 10, 0.1f)
            .Float<Look>("Icon", static l => l.Fill, static (l, v) => l.Fill = v, new(0, 0), new(0.1f, 1));

        // A second animation of the same object must not cause further notifications.
        var still = new Clip("s", 1, loop: true).Y("", new ClipKey(0, 0));
        view.Add<Animator>().Graph = new AnimatorGraph("s").State("s", still);

        player.Play(clip);
        Host.Frames(7);
        Assert.Equal(1, inside.Fill);
        // Seven frames each apply values, the first of them the start. Two values of the clip and
        // a second animation still make one notification per frame.
        Assert.Equal(7, inside.Notifications);
        Assert.Equal(0, look.Notifications);
    }

    [Fact]
    public void Objects_activated_after_the_animation_step_are_posed_before_drawing()
    {
        view.SetActive(false);
        player.PlayOnEnable = new Clip("a", 0.2f).X("Icon", new(0, -500), new(0.2f, 0));
        // The view is woken late in the frame, and the start of its clip must still be applied in
        // that same frame.
        SceneObject.Create("late").Add<Waker>().View = view;

        Host.Frame();
        Assert.Equal(-500, IconX);
    }

    sealed class Waker : Component
    {
        public SceneObject? View;
        protected internal override void OnLateFrame() => View!.SetActive(true);
    }
}
