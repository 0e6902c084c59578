/*
 * Sets up boards for BoardTable, which turns each text into tiles and lets the figures be dragged.
 * The first line of a text is the top row. A # is a tile, a dot an empty cell, an underscore a
 * hole, B a large tile and i a tile under ice.
 */
namespace Zorvane.Gallery.Scenes;

/// <summary>Boards and banks, without the rest of a game.</summary>
static class BoardScenes
{
    [Demo("board/saved")]
    static SceneObject Saved() => BoardTable.Build("""
        ##....###
        #......##
        ...##...#
        ..####...
        ...##....
        .........
        ##...####
        ###..#..#
        ####.....
        """, "10\n10\n11", "111", "11\n11");

    /// <summary>
    /// The middle figure, 111, fills the last three cells of the second row from the bottom. This
    /// completes that row and also the seventh column, which lacked only this cell. The third
    /// figure is then let go back at the bank, to show its return.
    /// </summary>
    [Demo("board/drag", Script = """
        wait 0.5; press 540,1550; picture press; wait 0.03; picture lift; wait 0.07; picture above
        move 600,1450; move 700,1350; move 800,1246; picture over
        wait 0.15; picture lit; move 852,1212; picture on-target
        wait 0.2; picture gold
        release; picture drop; wait 0.05; picture cleared; wait 0.1; picture leaving; wait 0.4; picture rest
        press 868,1550; wait 0.1; move 700,1216; wait 0.1; picture second
        release 868,1700; picture back1; wait 0.05; picture back2; wait 0.2; picture back3
        """)]
    static SceneObject Drag() => BoardTable.Build("""
        ......#..
        .#....#..
        .##...#..
        ......#..
        ...##.#..
        ....#.#..
        ......#..
        ######...
        ..##..#..
        """, "10\n10\n11", "111", "11\n11");

    /// <summary>
    /// A B stands for a tile of two by two cells but is written once, so the cells it also covers
    /// stay dots.
    /// </summary>
    [Demo("board/holes", Script = "wait 4; picture")]
    static SceneObject Holes() => BoardTable.Build("""
        __.....__
        _..#.#.._
        ..B......
        ......##.
        ..._._...
        .i.....i.
        .iii..B..
        _......._
        __.....__
        """, "11111", "1", "111\n010");

    /// <summary>
    /// Coordinates count from the bottom left, starting at 0: (3, 2) is the first dot of the
    /// seventh line.
    /// </summary>
    [Demo("board/shape", Script = """
        wait 0.5; picture; press 540,1550; move 560,916; wait 0.1; picture over; release; wait 0.2; picture placed
        drag 868,1550 540,1106; wait 0.3; picture elsewhere; drag 540,1050 540,864; wait 0.3; picture moved-on
        """)]
    static SceneObject Shape() => BoardTable.Build(ShapeFillFieldController.Build(), """
        #########
        ###...###
        ##.....##
        ##.....##
        ##.....##
        ###...###
        ###...###
        #########
        #########
        """, new("111\n111", new(3, 2)), new("11111\n11111", new(2, 4)), new("111\n111", new(3, 6)));
}
