/*
 * Builds small scene trees and checks two reward displays: an award shine sequence that reports
 * its end through a callback, and a pair of rows that share out their collectibles. Objects are
 * made with Look and attached to Canvas, then Host.Run advances time before the outcome is read
 * from counters or child names.
 */
using System.Numerics;
using Zorvane.Scripts.Managers.ProgressEvents.TilesCollect;

namespace Zorvane.Game.Tests.UiKit;

/// <summary>The small animations around rewards and awards.</summary>
public sealed class RewardMotionTests : PageTest
{
    [Fact]
    public void A_cell_tells_once_that_its_medallions_have_shone_whatever_it_holds()
    {
        var cell = Look.Box("Cell").Add(out ProgressionEventAwardShineAnimationSequence sequence);
        sequence.awardAnimations = [.. Enumerable.Range(0, 3).Select(_ =>
        {
            cell.With(Look.Box("Place").Add(out ProgressionEventAwardShineAnimation place));
            (place.sparkleTemplate, place.shineTemplate) = (Look.Glow(), Look.Art(Look.Tiles.Coin));
            return place;
        })];
        Canvas.With(cell);
        var told = 0;
        sequence.Play(() => told++);
        Assert.Equal(1, told);   // there are no medallions yet

        foreach (var place in sequence.awardAnimations[..2])
        {
            place.Object.With(Look.Box("Medallion").With(Look.Art(Look.Tiles.Coin, "Award")));
            place.Configure(place.Object);
        }
        // With this shine set to 3, the callback is still expected within the 1.5 run below. The
        // later run of 3 shows that no second call follows and that no ShapeMask stays behind.
        sequence.awardAnimations[0].shineDuration = 3;
        sequence.Play(() => told++);
        Assert.Equal(1, told);
        sequence.Play(() => told++);
        Assert.Equal(2, told);   // they shine already
        Host.Run(1.5);
        Assert.Equal(3, told);
        Host.Run(3);
        Assert.Equal(3, told);
        Assert.Empty(cell.GetAllInChildren<ShapeMask>());
        AssertNothingFailed();
    }

    /// <summary>
    /// The upper row ends with half of the items, rounded down: five give 5 / 2 = 2 above and 3
    /// below, one gives none above. Items are numbered from the top row on, so the joined names
    /// reveal both the split and the order.
    /// </summary>
    [Theory]
    [InlineData(4, 0, "01", "23")]
    [InlineData(0, 3, "0", "12")]
    [InlineData(5, 0, "01", "234")]
    [InlineData(1, 0, "", "0")]
    public void Two_rows_are_balanced_in_reading_order(int top, int bottom, string above, string below)
    {
        Canvas.With(Look.Box("Rows").Add(out TilesCollectWinDisplayCollectibles rows).With(
            Look.Row().Get(out rows.topContainer), Look.Row().Get(out rows.bottomContainer)));
        for (var i = 0; i < top + bottom; i++) (i < top ? rows.topContainer : rows.bottomContainer).With(Look.Box($"{i}"));
        Host.Run(0.1);
        Assert.Equal((above, below), (Names(rows.topContainer), Names(rows.bottomContainer)));

        static string Names(SceneObject row) => string.Concat(row.Children.Select(static child => child.Name));
    }
}
