/*
 * Drives the level editor's board with clicks and keys and checks what ends up in the level. Lay
 * places tiles and TilesAt tells which are stored for a cell, while Cell and Grid show what is
 * displayed. Several tests compare both sides, because an edit has to reach the stored level as
 * well as the grid.
 */
using Zorvane.Scripts.LevelEditor;

namespace Zorvane.Game.Tests;

public sealed class BoardEditingTests : LevelEditorTest
{
    [Fact]
    public void Tiles_do_not_replace_each_other()
    {
        Lay(Plain, (0, 8), (8, 0));
        // The cell is taken, so the gem must be dropped without disturbing the plain tile.
        Lay(Gem, (0, 8));
        Assert.Equal([Plain], TilesAt(0, 8).Keys);
        Assert.Equal([Plain], TilesAt(8, 0).Keys);
        AssertNothingFailed();
    }

    [Fact]
    public void Ice_needs_a_tile_below()
    {
        // Tried on an empty cell first, where nothing may be stored, not even the ice alone.
        Lay(Ice, (0, 8));
        Assert.Empty(TilesAt(0, 8));

        Lay(Plain, (0, 8));
        Lay(Ice, (0, 8));
        Assert.Equal([Plain, Ice], TilesAt(0, 8).Keys);
        AssertNothingFailed();
    }

    [Fact]
    public void Clicking_a_cell_with_Shift_removes_all_its_tiles()
    {
        Lay(Plain, (0, 8));
        Lay(Ice, (0, 8));

        HoldShift(() => Player.Click(Cell(0, 8).Rectangle));
        Assert.Empty(TilesAt(0, 8));
        Assert.False(Cell(0, 8).IsOccupied);
        AssertNothingFailed();
    }

    [Fact]
    public void A_big_tile_is_placed_and_removed_as_a_whole()
    {
        // A big tile covers its cell and those to the right and below. From (3, 4) it takes
        // columns 3 to 4 and rows 4 to 3, so the attempt at (4, 3) collides with it, and one at
        // column 8 would need a column 9.
        Lay(Big, (8, 4), (3, 4), (4, 3));   // beyond the edge, free, overlapping the second one
        Assert.Equal(4, Grid.Sockets.Count(static cell => cell.IsOccupied));
        Assert.Equal([Big], TilesAt(3, 4).Keys);

        // Clicks a covered cell other than the one the tile was placed at; all four cells must be
        // freed nonetheless.
        HoldShift(() => Player.Click(Cell(4, 3).Rectangle));
        Assert.DoesNotContain(Grid.Sockets, static cell => cell.IsOccupied);
        Assert.Empty(TilesAt(3, 4));
        AssertNothingFailed();
    }

    /// <summary>
    /// The window is found even while it is closed, so its active flag tells whether it is open.
    /// </summary>
    static bool AreTileSettingsOpen => Scene.Find<TileConfigEditorWindow>()!.Object.ActiveSelf;

    [Fact]
    public void A_right_click_opens_the_settings_of_a_tile_that_has_any()
    {
        Lay(Plain, (0, 0));
        Click(Cell(0, 0), PointerButton.Right);
        Assert.False(AreTileSettingsOpen);

        Click(Cell(1, 1), PointerButton.Right);   // an empty cell
        Assert.False(AreTileSettingsOpen);

        Lay(Bush, (4, 4));
        Click(Cell(4, 4), PointerButton.Right);
        Assert.True(AreTileSettingsOpen);
    }

    /// <summary>
    /// The limits are 1 and 3: 50 becomes 3, -1 becomes 1, and 2 is kept.
    /// </summary>
    [Theory]
    [InlineData("2", 2)]
    [InlineData("50", 3)]
    [InlineData("-1", 1)]
    public void The_number_of_apples_on_a_bush_is_clamped_to_its_limits(string typed, int apples)
    {
        Lay(Bush, (4, 4));
        // With ice on top, the right click still has to reach the settings of the bush, and
        // applying them must not lose the ice.
        Lay(Ice, (4, 4));
        Click(Cell(4, 4), PointerButton.Right);
        Type(Row("ClearsLeft").inputField, typed);
        Player.Click("Done");

        Assert.False(AreTileSettingsOpen);
        Assert.Equal([Bush, Ice], TilesAt(4, 4).Keys);
        Assert.Equal(apples, Assert.IsType<AppleBushTileData>(TilesAt(4, 4)[Bush]).ClearsLeft);
        // The tile on the grid has data of its own to check, besides what is stored in the level.
        Assert.Equal(apples, Assert.IsType<AppleBushTileData>(Cell(4, 4).Tile!.GetData()).ClearsLeft);
        AssertNothingFailed();
    }

    [Fact]
    public void Saving_the_level_applies_tile_settings_that_are_still_being_edited()
    {
        Lay(Bush, (4, 4));
        Click(Cell(4, 4), PointerButton.Right);
        Type(Row("ClearsLeft").inputField, "1");
        // Done is not clicked, so saving itself has to apply the typed value and close the window.
        Press(Key.LeftControl, Key.S);

        Assert.False(AreTileSettingsOpen);
        const string firstNewLevel = "1000000.json";
        var file = Directory.GetFiles(Folders.Root, firstNewLevel, SearchOption.AllDirectories)[0];
        Assert.Contains("\"clears\":1", File.ReadAllText(file));
    }

    /// <summary>A level can place its tiles at random instead of using a layout.</summary>
    [Fact]
    public void Randomly_placed_tiles_become_an_editable_layout()
    {
        var level = new LevelData();
        level.LogicProvider.BoardStart.GenerateTiles.Add(TilesConfig.GetTileById(Bush)!, 5);
        Scene.Find<LevelEditorView>()!.PresentData(level);
        // Presenting the level has already turned the random placement into stored tiles, before
        // any edit.
        Assert.Equal(5, Grid.Sockets.Count(static cell => IsStoredAsBush(cell.Coordinate)));

        Lay(Plain, (0, 0));
        var bushes = FindBushes();
        Assert.Equal(5, bushes.Length);
        // Presenting again must show the bushes in the same cells; another random draw would move
        // them.
        Scene.Find<LevelEditorView>()!.PresentData(Level);
        Assert.Equal(bushes, FindBushes());

        static bool IsStoredAsBush(Coord at) => TilesAt(at.X, at.Y).Keys.SequenceEqual([Bush]);

        static Coord[] FindBushes() =>
        [
            .. from cell in Grid.Sockets
               where cell.Tile?.GetData().Id == Bush
               select cell.Coordinate,
        ];
    }

    [Fact]
    public void Digit_keys_select_tiles_from_the_palette_except_while_typing()
    {
        var palette = Scene.Find<LevelEditorTilesSelection>()!;
        Press(Key.D2);
        Assert.Equal(Bush, palette.SelectedTileId);

        Press(Key.D0);   // the tenth tile is a gem, and gems have their own shortcuts
        Assert.Equal(Bush, palette.SelectedTileId);

        // With Ctrl, the digit selects the gem with that ID rather than the palette position.
        Press(Key.LeftControl, Key.D7);
        Assert.Equal(7, palette.SelectedTileId);

        // The click puts the focus into a text field, where the digit is text and must leave the
        // selection alone.
        Player.Click(Tab<GeneralLevelEditorConfigTab>().seedField.Rectangle);
        Press(Key.D1);
        Assert.Equal(7, palette.SelectedTileId);
    }
}
