/*
 * Tests how UI states switch objects on and off and how they order animations and callbacks. The
 * first two tests share a two-state fixture, which xUnit builds anew for each test. The third one
 * builds its own states with clips and follows them through a log.
 */
namespace Zorvane.Game.Tests;

public sealed class UIStateTests : GameTest
{
    readonly SceneObject lamp = new("lamp");
    readonly SceneObject shade = new("shade");
    readonly SceneObject both = new("both");
    readonly SceneObject unlisted = new("unlisted");
    readonly UIStateBool state;

    /// <summary>
    /// One object is listed under both states, so it must stay active across a switch.
    /// </summary>
    public UIStateTests() => state = new() { { Bool.True, lamp, both }, { Bool.False, shade, both } };

    [Fact]
    public void A_state_activates_its_objects_and_leaves_unlisted_ones_unchanged()
    {
        // Starts inactive, so that it would show up among the active objects if a state touched
        // it.
        unlisted.SetActive(false);

        state.SetState(false);
        Assert.Equal([shade, both], ActiveObjects());

        state.SetState(true);
        Assert.Equal([lamp, both], ActiveObjects());

        // Reads the flags anew at each call and keeps the order of the array, which the expected
        // lists follow.
        IEnumerable<SceneObject> ActiveObjects() =>
            new[] { lamp, shade, both, unlisted }.Where(static item => item.ActiveSelf);
    }

    [Fact]
    public void Setting_the_current_state_again_changes_nothing()
    {
        state.SetState(false);
        // Contradicts the current state on purpose: applying that state again would switch the
        // lamp off.
        lamp.SetActive(true);
        state.SetState(false);
        Assert.True(lamp.ActiveSelf);
    }

    [Fact]
    public void A_superseded_change_skips_its_entry_animation_but_still_calls_back()
    {
        List<string> log = [];
        // Writes to the same log as the callbacks, so the exact comparison at the end also proves
        // that this clip never started.
        var entry = new Clip("Entry", 0.3f).Call<ClipPlayer>(0, _ => log.Add("entry of the superseded one"));
        var states = new UIState<string>
        {
            { "first", new Internal.UIStateState { OutAnimation = new("Exit", 0.3f) } },
            { "superseded", new Internal.UIStateState { InAnimation = entry } },
            { "last", new Internal.UIStateState { InAnimation = new("Entry", 0.3f) } },
        };
        var player = SceneObject.Create("view").Add<ClipPlayer>();

        SwitchTo("first");
        SwitchTo("superseded");
        SwitchTo("last");
        // The first state has no entry animation and calls back at once. The other two wait,
        // because leaving it plays an exit animation.
        Assert.Equal(["first"], log);

        Host.Run(1.05);   // each animation is given a whole second
        Assert.Equal(["first", "superseded", "last"], log);

        void SwitchTo(string key) => states.SetState(key, player, () => log.Add(key));
    }
}
