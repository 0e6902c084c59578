/*
 * Feeds key presses to the emitter and records the events it raises as text, in order. The cases
 * also fix which event wins: with a control key held, D1 selects a gem instead of a tile, and when
 * two matching keys are down, one event is raised.
 */
using Zorvane.Scripts.LevelEditor;

namespace Zorvane.Game.Tests;

public sealed class HotkeysEmitterTests : GameTest
{
    [Theory]
    [InlineData("", "S")]
    [InlineData("save", "LeftControl S")]
    [InlineData("save", "RightControl S O")]
    [InlineData("open", "LeftControl O")]
    [InlineData("play", "LeftControl Return")]
    [InlineData("tile 0", "D1")]
    [InlineData("tile 9", "D0 D1")]
    [InlineData("gem 0", "LeftControl D1")]
    public void Hotkeys_raise_the_matching_events_even_if_pressed_only_briefly(string expected, string keys)
    {
        List<string> heard = [];
        var emitter = new HotkeysEmitter();
        emitter.SavePressed += () => heard.Add("save");
        emitter.OpenPressed += () => heard.Add("open");
        emitter.PlayPressed += () => heard.Add("play");
        emitter.TileSelectPressed += place => heard.Add($"tile {place}");
        emitter.GemTileSelectPressed += place => heard.Add($"gem {place}");

        var pressed = keys.Split(' ').Select(Enum.Parse<Key>).ToArray();
        foreach (var key in pressed) InputFeed.Key(key, true);
        // The keys are released before the frame runs, so the emitter must notice presses that are
        // over by the time it ticks.
        foreach (var key in pressed) InputFeed.Key(key, false);
        Host.Frame();
        emitter.Tick();

        Assert.Equal(expected, string.Join(", ", heard));
    }
}
