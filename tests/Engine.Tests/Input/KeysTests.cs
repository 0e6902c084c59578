namespace Zorvane.Engine.Tests;

public sealed class KeysTests : PointerTest
{
    [Fact]
    public void A_key_goes_down_once_and_stays_held_until_it_is_released()
    {
        List<(bool Down, bool Held)> frames = [];
        RecordFrame(isDown: true);
        RecordFrame(isDown: true);
        RecordFrame(isDown: null);
        RecordFrame(isDown: false);
        RecordFrame(isDown: true);
        Assert.Equal([(true, true), (false, true), (false, true), (false, false), (true, true)], frames);

        // Null means that the key sends no event in this frame.
        void RecordFrame(bool? isDown)
        {
            if (isDown is { } down) InputFeed.Key(Engine.Key.Tab, down);
            Host.Frame();
            frames.Add((Keys.Down(Engine.Key.Tab), Keys.Held(Engine.Key.Tab)));
        }
    }

    [Fact]
    public void Keys_held_when_the_window_loses_its_focus_are_released()
    {
        InputFeed.Key(Engine.Key.LeftShift, true);
        InputFeed.FocusLost();
        Host.Frame();
        Assert.False(Keys.Held(Engine.Key.LeftShift));
    }
}
