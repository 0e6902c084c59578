namespace Zorvane.Engine.Tests;

public sealed class ToggleTests : PointerTest
{
    [Fact]
    public void Clicking_toggles_the_value_and_its_mark()
    {
        var toggle = Box(Root, 100, 100).Add<Toggle>();
        toggle.Mark = Box(toggle.Object, 10, 10, 20, 20).Get<Image>();
        List<(bool, bool)> changes = [];
        toggle.Changed.Add(isOn => changes.Add((isOn, toggle.IsOn)));

        toggle.SetSilently(false);
        Assert.False(toggle.Mark!.Object.ActiveSelf);

        Click(150, 150);
        Assert.True(toggle.Mark.Object.ActiveSelf);

        toggle.IsOn = true;
        toggle.IsOn = false;
        toggle.SetSilently(true);
        Assert.Equal([(true, true), (false, false)], changes);
    }

    [Fact]
    public void A_listener_may_destroy_the_toggle()
    {
        var toggle = Box(Root, 100, 100).Add<Toggle>();
        var laterCalls = 0;
        toggle.Changed.Add(_ => toggle.Object.Destroy());
        toggle.Changed.Add(_ => laterCalls++);

        Click(150, 150);
        Click(150, 150);

        Assert.Equal(1, laterCalls);
        Assert.Empty(Logged);
    }
}
