/*
 * Exercises a toggle through simulated clicks and direct assignments, and watches its value, its
 * mark and its listeners. Each test gets a fresh toggle from the constructor, on a box that a
 * click at (150, 150) is expected to hit.
 */
namespace Zorvane.Engine.Tests;

public sealed class ToggleTests : PointerTest
{
    readonly Toggle toggle;

    public ToggleTests() => toggle = Box(Root, x: 100, y: 100).Add<Toggle>();

    void ClickToggle() => Click(150, 150);

    [Fact]
    public void Clicking_toggles_the_value_and_its_mark()
    {
        toggle.Mark = Box(toggle.Object, 10, 10, 20, 20).Get<Image>();
        // Fixes the starting value and brings the mark in line with it, so that the click has to
        // turn both on.
        toggle.SetSilently(false);
        Assert.False(toggle.Mark!.Object.ActiveSelf);

        ClickToggle();
        Assert.True(toggle.IsOn);
        Assert.True(toggle.Mark.Object.ActiveSelf);
    }

    [Fact]
    public void Listeners_learn_of_every_change_that_is_not_made_silently()
    {
        List<string> changes = [];
        toggle.Changed.Add(isOn => changes.Add($"changed to {isOn}, is {toggle.IsOn}"));

        toggle.IsOn = true;
        toggle.IsOn = true;
        toggle.IsOn = false;
        toggle.SetSilently(true);

        Assert.Equal(["changed to True, is True", "changed to False, is False"], changes);
    }

    [Fact]
    public void A_listener_may_destroy_the_toggle()
    {
        var laterCalls = 0;
        toggle.Changed.Add(_ => toggle.Object.Destroy());
        toggle.Changed.Add(_ => laterCalls++);

        ClickToggle();
        // If the destroyed toggle still reacted, this click would raise the count to 2.
        ClickToggle();

        Assert.Equal(1, laterCalls);
        Assert.Empty(Logged);
    }
}
