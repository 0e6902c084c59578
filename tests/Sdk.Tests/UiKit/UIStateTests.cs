namespace Zorvane.Game.Tests;

public sealed class UIStateTests : GameTest
{
    readonly SceneObject lamp = new("lamp");
    readonly SceneObject shade = new("shade");
    readonly SceneObject both = new("both");
    readonly SceneObject other = new("other");

    [Fact]
    public void A_state_activates_its_objects_and_leaves_unlisted_ones_unchanged()
    {
        var state = new UIStateBool { { Bool.True, lamp, both }, { Bool.False, shade, both } };
        other.SetActive(false);

        state.SetState(false);
        Assert.Equal([shade, both], ActiveObjects());

        lamp.SetActive(true);
        state.SetState(false);
        Assert.True(lamp.ActiveSelf);

        state.SetState(true);
        Assert.Equal([lamp, both], ActiveObjects());

        IEnumerable<SceneObject> ActiveObjects() =>
            new[] { lamp, shade, both, other }.Where(static item => item.ActiveSelf);
    }

    [Fact]
    public void An_animated_state_change_calls_back_even_if_superseded()
    {
        var player = SceneObject.Create("view").Add<ClipPlayer>();
        List<string> ended = [];
        var skipped = new Clip("in 1", 0.3f).Call<ClipPlayer>(0, _ => ended.Add("in 1"));
        var state = new UIState<int>
        {
            { 0, new Internal.UIStateState { OutAnimation = new("out 0", 0.3f) } },
            { 1, new Internal.UIStateState { InAnimation = skipped } },
            { 2, new Internal.UIStateState { InAnimation = new("in 2", 0.3f) } },
        };

        state.SetState(0, player, () => ended.Add("0"));
        state.SetState(1, player, () => ended.Add("1"));
        state.SetState(2, player, () => ended.Add("2"));
        Assert.Equal(["0"], ended);

        Host.Run(1.05);
        Assert.Equal(["0", "1", "2"], ended);
    }
}
