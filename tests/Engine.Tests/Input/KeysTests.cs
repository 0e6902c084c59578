/*
 * Tests the key state that Keys reports after input has been fed through InputFeed. Input takes
 * effect when a frame runs, so a test feeds a key, runs a frame and then asks for Down and Held.
 */
namespace Zorvane.Engine.Tests;

public sealed class KeysTests : PointerTest
{
    [Fact]
    public void A_key_goes_down_once_and_stays_held_until_it_is_released()
    {
        InputFeed.Key(Engine.Key.Tab, true);
        AssertNextFrame(goesDown: true, isHeld: true);

        InputFeed.Key(Engine.Key.Tab, true);   // repeated by the keyboard
        AssertNextFrame(goesDown: false, isHeld: true);
        // No input precedes this frame, so a held key must stay held by itself.
        AssertNextFrame(goesDown: false, isHeld: true);

        InputFeed.Key(Engine.Key.Tab, false);
        AssertNextFrame(goesDown: false, isHeld: false);

        InputFeed.Key(Engine.Key.Tab, true);
        AssertNextFrame(goesDown: true, isHeld: true);

        void AssertNextFrame(bool goesDown, bool isHeld)
        {
            Host.Frame();
            Assert.Equal(goesDown, Keys.Down(Engine.Key.Tab));
            Assert.Equal(isHeld, Keys.Held(Engine.Key.Tab));
        }
    }

    [Fact]
    public void Keys_held_when_the_window_loses_its_focus_are_released()
    {
        InputFeed.Key(Engine.Key.LeftShift, true);
        // No release of the key is fed; losing the focus has to stand in for it.
        InputFeed.FocusLost();
        Host.Frame();
        Assert.False(Keys.Held(Engine.Key.LeftShift));
    }
}
