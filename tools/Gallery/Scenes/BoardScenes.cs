using Zorvane.Engine;
using Zorvane.Scripts.Game;
using Zorvane.Scripts.Game.BoardModule.Models;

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
}
