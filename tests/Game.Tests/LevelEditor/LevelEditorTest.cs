using Zorvane.Scripts.LevelEditor;

namespace Zorvane.Game.Tests;

/// <summary>Base class for tests that start in the level editor with a new level open.</summary>
public abstract class LevelEditorTest : GameTest
{
    protected const string LevelName = "Meadow";

    // The IDs of some tiles
    protected const int Plain = 0;
    protected const int Gem = 4;
    protected const int Bush = 100;
    protected const int Ice = 500;
    protected const int Big = 600;

    protected LevelEditorTest()
    {
        Program.LoadEditor();
        Host.Run(1);
        AssertNothingFailed();
        Choose("Journey 1");
        Create(LevelName);
        Assert.Empty(Navigation.Stack);
    }

    /// <summary>Kills the level editor, launches it again and opens the saved level.</summary>
    protected void ReopenAfterRestart()
    {
        Restart();
        Program.LoadEditor();
        Host.Run(1);
        Choose("Journey 1");
        Choose(LevelName);
    }

    protected static LevelEditorNavigation Navigation => Scene.Find<LevelEditorNavigation>()!;
    protected static LevelEditorGrid Grid => Scene.Find<LevelEditorGrid>()!;
    protected static LevelData Level => Scene.Find<LevelEditorView>()!.GetPresentedData();
    protected static T Tab<T>() where T : BaseLevelEditorConfigTab => Scene.Find<T>()!;

    /// <summary>Returns the tiles that the level stores for a cell, by ID.</summary>
    protected static IReadOnlyDictionary<int, BaseTileData> TilesAt(int x, int y)
    {
        const int size = 9;
        var index = (size - 1 - y) * size + x;   // levels store their cells row by row from the top left
        return Level.LogicProvider.BoardStart.Layout.GetSocket(index).Convert();
    }

    protected static Socket Cell(int x, int y) => Grid.fieldController.GetSocket(new(x, y))!;

    protected static Socket Palette(int tileId) =>
        Scene.Find<LevelEditorTilesSelection>()!.Sockets
            .First(place => LevelEditorTilesSelection.ShownTile(place).GetData().Id == tileId);

    protected static DebugInfoCell Row(string title) =>
        Scene.FindAll<DebugInfoCell>().Last(row => row.Model?.Title == title);

    protected void Choose(string row) => Player.Click(Row(row).Rectangle);

    /// <summary>Creates a level by double-clicking; the keyboard is used only for the name.</summary>
    protected void Create(string name)
    {
        InputFeed.Move(Pixel.Of(Row("Create new...").Rectangle));
        for (var i = 0; i < 2; i++)
        {
            InputFeed.Press();
            Host.Frame();
            InputFeed.Release();
            Host.Run(0.1);
        }
        Host.Run(0.5);

        InputFeed.Type(name);
        Host.Frame();
        Player.Click(Row("Create").Rectangle);
        Host.Run(1);
    }

    protected void Lay(int tileId, params ReadOnlySpan<(int X, int Y)> cells)
    {
        Player.Click(Palette(tileId).Rectangle);
        foreach (var (x, y) in cells) Player.Click(Cell(x, y).Rectangle);
    }

    protected void Click(Socket cell, PointerButton button)
    {
        InputFeed.Move(Pixel.Of(cell.Rectangle));
        InputFeed.Press(button);
        Host.Frame();
        InputFeed.Release(button);
        Host.Run(0.5);
    }

    protected void Type(TextField field, string text)
    {
        Player.Click(field.Rectangle);
        Press(Key.LeftControl, Key.A);
        InputFeed.Type(text);
        Host.Frame();
    }

    /// <summary>Presses all keys at once, as for a shortcut.</summary>
    protected void Press(params ReadOnlySpan<Key> keys)
    {
        foreach (var key in keys) InputFeed.Key(key, true);
        Host.Frame();
        foreach (var key in keys) InputFeed.Key(key, false);
        Host.Run(0.5);
    }

    protected void HoldShift(Action action)
    {
        InputFeed.Key(Key.LeftShift, true);
        action();
        InputFeed.Key(Key.LeftShift, false);
        Host.Frame();
    }
}
