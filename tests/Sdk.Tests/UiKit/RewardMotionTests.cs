/*
 * Tests the motion of rewards on screen: icons flying to a target, an object that moves when
 * shown, a shine running over medallions, and collectibles spread over two rows. The helpers
 * `CreateFlight`, `SetAsCoins` and `CreateCell` build small scenes and fill in the fields the
 * components work with. Each test then starts the motion, advances time with `Host.Run` and checks
 * positions, visibility or the number of callbacks.
 */
using System.Numerics;

namespace Zorvane.Game.Tests.UiKit;

public sealed class RewardMotionTests : PageTest
{
    /// <summary>
    /// Compared with a world position, not with one relative to the parent of the icon.
    /// </summary>
    static readonly Vector3 coinTarget = new(1, 2, 0);

    /// <summary>Creates a view with two icons whose flights take half a second, or twice as long for coins.</summary>
    RewardedFlyAnimation CreateFlight()
    {
        Canvas.With(Look.Box("View").Add(out RewardedFlyAnimation flight).Add(out flight.animator));
        flight.animator.Graph = new AnimatorGraph("Closed").Bool("Open").Bool("Close").State("Closed");
        for (var i = 0; i < 2; i++)
        {
            var icon = new RewardedAnimationFlyItem
            {
                flyDuration = 0.5f,
                fadeDuration = 0.5f,
                coinDurationMultiplier = 2,
            };
            flight.Object.With(
                Look.Box("Icon").Add(out icon.canvasGroup).Get(out icon.flyItemRect),
                Look.Box("Target").Get(out icon.targetRect));
            flight.flyItems.Add(icon);
        }
        return flight;
    }

    /// <summary>
    /// Creates a new state object on every call, so a repeated call for one icon differs in its
    /// state but not in its index.
    /// </summary>
    void SetAsCoins(RewardedFlyAnimation flight, int index)
    {
        Canvas.With(Look.Box("State").Add(out RewardedItemState state));
        flight.SetFlyItemAsCoin(index, state, coinTarget);
    }

    /// <summary>
    /// Coins fly for 0.5 * 2 = 1 second. If the second call doubled the time again, they would need
    /// 2 seconds and still be visible at 1.1, when the last check is made.
    /// </summary>
    [Fact]
    public void The_longer_flight_of_coins_is_applied_only_once()
    {
        var flight = CreateFlight();
        var (coins, other) = (flight.flyItems[0], flight.flyItems[1]);
        SetAsCoins(flight, 0);
        SetAsCoins(flight, 0);

        flight.PlayAnimation();
        Host.Run(0.6);
        Assert.Equal(0, other.canvasGroup.Alpha);
        Assert.True(coins.canvasGroup.Alpha > 0);

        Host.Run(0.5);
        Assert.Equal(0, coins.canvasGroup.Alpha);
    }

    /// <summary>
    /// The index is limited to the existing icons: -1 becomes 0, and 7 becomes 1, the last of two.
    /// </summary>
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(7, 1)]
    public void Coins_with_an_invalid_index_replace_the_first_or_last_icon_and_keep_their_size(int index, int replaced)
    {
        var flight = CreateFlight();
        var coins = flight.flyItems[replaced];
        SetAsCoins(flight, index);

        flight.PlayAnimation();
        Host.Run(1.1);
        Assert.Equal(0, Vector3.Distance(coinTarget, coins.flyItemRect.WorldPosition), 3);
        Assert.Equal(Vector3.One, coins.flyItemRect.LocalScale);

        // Resetting undoes both the flight and the fading, so that the icon can be used again.
        flight.Reset();
        Assert.Equal(0, coins.flyItemRect.LocalPosition.X);
        Assert.Equal(1, coins.canvasGroup.Alpha);
    }

    [Fact]
    public void An_object_that_moves_when_shown_is_hidden_on_arrival()
    {
        Canvas.With(Look.Box("Sign").Hidden().Add(out TranslateObjectFromTo sign));
        sign.originOffset = new(10, 0, 0);
        sign.destinationOffset = new(200, 50, 0);
        sign.duration = 0.5f;

        // The second round shows that the motion starts from the origin offset again, not from
        // where the first one ended. The offset must apply on activation, before a frame has
        // passed.
        for (var time = 0; time < 2; time++)
        {
            sign.Object.SetActive(true);
            Assert.Equal(10, sign.Rectangle.AnchoredPosition.X);

            Host.Run(0.6);
            Assert.Equal(new(200, 50, 0), sign.Rectangle.LocalPosition);
            Assert.False(sign.Object.ActiveSelf);
        }
    }

    /// <summary>Creates a cell for three awards, of which the given number are present.</summary>
    ProgressionEventAwardShineAnimationSequence CreateCell(int medallions)
    {
        var cell = Look.Box("Cell").Add(out ProgressionEventAwardShineAnimationSequence sequence);
        sequence.awardAnimations = new ProgressionEventAwardShineAnimation[3];
        // Iterating by reference lets `Add(out place)` store the new component in the array
        // itself.
        foreach (ref var place in sequence.awardAnimations.AsSpan())
        {
            cell.With(Look.Box("Place").Add(out place));
            place.sparkleTemplate = Look.Glow();
            place.shineTemplate = Look.Art(Look.Tiles.Coin);
        }
        Canvas.With(cell);

        // Only these places get a medallion and are configured; the others stay empty. The number
        // may be from 0 to 3, since a larger one would exceed the array.
        foreach (var place in sequence.awardAnimations[..medallions])
        {
            place.Object.With(Look.Box("Medallion").With(Look.Art(Look.Tiles.Coin, "Award")));
            place.Configure(place.Object);
        }
        return sequence;
    }

    [Fact]
    public void Without_medallions_the_shine_animation_ends_immediately()
    {
        var ends = 0;
        // No time is advanced, so the callback has to come from within `Play`.
        CreateCell(medallions: 0).Play(() => ends++);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void The_shine_animation_reports_its_end_once_for_several_medallions()
    {
        var sequence = CreateCell(medallions: 2);
        // Makes the two medallions differ in duration, so their ends cannot coincide and a report
        // for each would be noticed. The last wait takes the total to 4.5 seconds, past this
        // duration.
        sequence.awardAnimations[0].shineDuration = 3;
        var ends = 0;
        sequence.Play(() => ends++);
        Assert.Equal(0, ends);

        // A call during a running animation reports its end at once and leaves the first callback
        // pending.
        sequence.Play(() => ends++);
        Assert.Equal(1, ends);   // the first animation is still running, so there is no second one

        Host.Run(1.5);
        Assert.Equal(2, ends);
        Host.Run(3);
        Assert.Equal(2, ends);

        // No mask may be left in the cell once the shine is over.
        Assert.Empty(sequence.GetAllInChildren<ShapeMask>());
        AssertNothingFailed();
    }

    /// <summary>
    /// The top row gets half of the items, rounded down, and the bottom row the rest. Five items
    /// split into 2 and 3, and a single one goes to the bottom. Names are numbered in reading
    /// order, so joining them shows both the split and the order.
    /// </summary>
    [Theory]
    [InlineData(4, 0, "01", "23")]
    [InlineData(0, 3, "0", "12")]
    [InlineData(5, 0, "01", "234")]
    [InlineData(1, 0, "", "0")]
    public void Two_rows_are_balanced_in_reading_order(int top, int bottom, string above, string below)
    {
        Canvas.With(Look.Box("Rows").Add(out TilesCollectWinDisplayCollectibles rows).With(
            Look.Row().Get(out rows.topContainer),
            Look.Row().Get(out rows.bottomContainer)));
        for (var i = 0; i < top + bottom; i++)
        {
            var row = i < top ? rows.topContainer : rows.bottomContainer;
            row.With(Look.Box($"{i}"));
        }

        Host.Run(0.1);
        Assert.Equal(above, Names(rows.topContainer));
        Assert.Equal(below, Names(rows.bottomContainer));

        static string Names(SceneObject row) => string.Concat(row.Children.Select(static child => child.Name));
    }
}
