using Zorvane.Scripts.LevelEditor;

namespace Zorvane.Game.Tests;

public sealed class HotkeysEmitterTests : GameTest
{
    [Theory]
    [InlineData("", Key.S)]
    [InlineData("save", Key.LeftControl, Key.S)]
    [InlineData("save", Key.RightControl, Key.S, Key.O)]
    [InlineData("open", Key.LeftControl, Key.O)]
    [InlineData("play", Key.LeftControl, Key.Return)]
    [InlineData("tile 0", Key.D1)]
    [InlineData("tile 9", Key.D0, Key.D1)]
    [InlineData("gem 0", Key.LeftControl, Key.D1)]
    public void Keys_become_commands(string expected, params Key[] keys)
    {
        List<string> heard = [];
        var emitter = new HotkeysEmitter();
        emitter.SavePressed += () => heard.Add("save");
        emitter.OpenPressed += () => heard.Add("open");
        emitter.PlayPressed += () => heard.Add("play");
        emitter.TileSelectPressed += place => heard.Add($"tile {place}");
        emitter.GemTileSelectPressed += place => heard.Add($"gem {place}");
        foreach (var key in keys) InputFeed.Key(key, true);
        Host.Frame();
        emitter.Tick();
        Assert.Equal(expected, string.Join(", ", heard));
    }
}
