namespace Zorvane.Engine.Tests;

public sealed class KeysTests : PointerTest
{
    [Fact]
    public void A_key_goes_down_once_and_stays_held_until_it_is_released()
    {
        List<(bool, bool)> frames = [];
        void RecordFrame(bool? change)
        {
            if (change is { } down) InputFeed.Key(Engine.Key.Tab, down);
            Host.Frame();
            frames.Add((Keys.Down(Engine.Key.Tab), Keys.Held(Engine.Key.Tab)));
        }
        RecordFrame(true);
        RecordFrame(true);
        RecordFrame(null);
        RecordFrame(false);
        RecordFrame(true);
        Assert.Equal([(true, true), (false, true), (false, true), (false, false), (true, true)], frames);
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
