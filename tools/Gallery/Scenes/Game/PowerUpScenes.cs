namespace Zorvane.Gallery.Scenes;

/// <summary>Power-ups on a board where each of them has an effect.</summary>
static class PowerUpScenes
{
    const string Board = """
        ....#....
        ....#....
        ##.......
        ###.#####
        ####.####
        ....#....
        ....#....
        ..#.#.#..
        ....#....
        """;
    const string Series = """
        picture 0; wait 0.05; picture 1; wait 0.05; picture 2
        wait 0.05; picture 3; wait 0.05; picture 4; wait 0.05; picture 5
        wait 0.05; picture 6; wait 0.05; picture 7; wait 0.05; picture 8
        wait 0.1; picture 9; wait 0.2; picture 10; wait 0.6; picture 11
        """;

    /// <summary>The power-up that clears a row. The player taps its button and then a cell.</summary>
    [Demo("power-ups/row", Script = $"""
        wait 2.5; click Arrow; wait 0.5; picture preview; press e5; wait 0.1; picture aim; release; {Series}
        """)]
    static void Row() => Open();

    [Demo("power-ups/column", Script = $"""
        wait 2.5; click Cannon; wait 0.5; picture preview; press e5; wait 0.1; picture aim; release; {Series}
        """)]
    static void Column() => Open();

    /// <summary>
    /// The power-up that adds a single tile. The player drags the tile from the button into the gap in a row.
    /// </summary>
    [Demo("power-ups/tile", Script = $"""
        wait 2.5; press SingleTile; move b1; wait 0.1; move e3; wait 0.1
        move e4; wait 0.1; picture aim; release; {Series}
        """)]
    static void Tile() => Open();

    static void Open() => PreparedGame.OpenClassic(score: 70, Board, "111", "1", "11");
}
