using Zorvane.Engine;

namespace Zorvane.Gallery.Scenes;

/// <summary>The board and the bank with everything that can lie on them.</summary>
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

    [Demo("board/drag", Script = """
        wait 0.5; press 540,1550; picture press; wait 0.03; picture lift; wait 0.07; picture above
        move 600,1500; move 700,1400; move 800,1330; picture over; wait 0.15; picture lit; move 852,1296; picture on-target; wait 0.2; picture gold
        release; picture drop; wait 0.05; picture cleared; wait 0.3; picture rest
        press 868,1550; wait 0.1; move 700,1300; wait 0.1; picture second; release 868,1700; picture back1; wait 0.05; picture back2; wait 0.2; picture back3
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

    [Demo("board/holes")]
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
}
