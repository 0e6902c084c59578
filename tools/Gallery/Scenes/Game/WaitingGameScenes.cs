/*
 * Opens a prepared classic game and leaves it with Escape, so that the lobby and its question
 * about a new game can be pictured.
 */
namespace Zorvane.Gallery.Scenes;

/// <summary>The lobby of a player who has an unfinished game.</summary>
static class WaitingGameScenes
{
    [Demo("classic/waiting", Script = """
        wait 3; key Escape; wait 2; picture; click ClassicTab; wait 2; picture tab
        click NewGame; wait 1; picture question
        """)]
    static void Waiting()
    {
        // The scores are set before the game opens; its own score equals the last of them.
        PreparedGame.SetBestScores(allTime: 18_420, 960, 4_210, 4_210, 12_345);
        PreparedGame.OpenClassic(score: 12_345, """
            ##.....##
            .##...##.
            ..#...#..
            ....#....
            #..###..#
            ##..#..##
            .........
            ###...###
            ####.####
            """, "111", "1\n1", "11\n11");
    }
}
