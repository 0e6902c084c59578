/*
 * Holds sample boards with the moves that solve them, and registers each as a full-screen advert
 * template. The ad manager returns Names as its house ad templates, so the same names must be
 * registered through Register.
 */
namespace Zorvane.Scripts.Managers.Ads;

/// <summary>Short gameplay tips. They are shown as house ads, which can earn the player a reward.</summary>
static class PlayingTips
{
    /// <summary>
    /// X counts from the left and Y from the bottom row, both from 0, and they place a piece's
    /// top-left corner. In TwoAtOnce, "#/#/#" at Y 4 covers rows 4 to 2, completing column 5 and,
    /// with "##", row 3.
    /// </summary>
    static readonly PlayingTip[] tips =
    [
        new("TwoAtOnce",
            """
            .....#...
            .....#...
            ..##.#...
            ..##.#...
            .........
            ..###.###
            .........
            .....#.##
            .....#.##
            """,
            new("##", X: 0, Y: 3), new("#/#/#", X: 5, Y: 4)),
        new("Boxes",
            """
            .......##
            ........#
            .........
            ...##....
            ...#.....
            ...###...
            #........
            ##....###
            ##....###
            """,
            new(".#/##", X: 4, Y: 5), new("###", X: 6, Y: 2)),
        new("RoomForLong",
            """
            ......###
            .......##
            ........#
            .........
            .........
            .........
            .........
            ##.......
            ####.....
            """,
            new("##/##", X: 2, Y: 2), new("#####", X: 4, Y: 0)),
        new("MoveAfterMove",
            """
            ..#......
            ####..###
            .......#.
            .........
            ###...###
            ....#....
            .........
            #.#######
            ...#....#
            """,
            new("##", X: 4, Y: 7), new("###", X: 3, Y: 4), new("#/#", X: 1, Y: 2)),
    ];

    /// <summary>
    /// Must stay below tips, because static initializers run in textual order.
    /// </summary>
    public static IReadOnlyList<string> Names { get; } = [.. tips.Select(static tip => tip.Name)];

    public static void Register()
    {
        foreach (var tip in tips)
        {
            // The lambda captures its own tip and builds the advert only when invoked.
            Templates.Register<FullScreenAdvert>(tip.Name, () => PlayingTipTemplate.Build(tip));
        }
    }
}
