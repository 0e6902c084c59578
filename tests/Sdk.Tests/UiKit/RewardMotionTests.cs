using System.Numerics;

namespace Zorvane.Game.Tests.UiKit;

public sealed class RewardMotionTests : PageTest
{
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(7, 1)]
    public void The_longer_flight_of_coins_is_applied_only_once(int index, int coinIndex)
    {
        Canvas.With(Look.Box("View").Add(out RewardedFlyAnimation flight).Add(out flight.animator));
        flight.animator.Graph = new AnimatorGraph("Closed").Bool("Open").Bool("Close").State("Closed");
        for (var i = 0; i < 2; i++)
        {
            var item = new RewardedAnimationFlyItem
            {
                flyDuration = 0.5f,
                fadeDuration = 0.5f,
                coinDurationMultiplier = 2,
            };
            flight.Object.With(
                Look.Box("Icon").Add(out item.canvasGroup).Get(out item.flyItemRect),
                Look.Box("Target").Get(out item.targetRect));
            flight.flyItems.Add(item);
        }
        var coin = flight.flyItems[coinIndex];
        var other = flight.flyItems[1 - coinIndex];

        Canvas.With(Look.Box("State").Add(out RewardedItemState state));
        var coinTarget = new Vector3(1, 2, 0);
        for (var i = 0; i < 2; i++) flight.SetFlyItemAsCoin(index, state, coinTarget);

        flight.PlayAnimation();
        Host.Run(0.6);
        Assert.Equal(0, other.canvasGroup.Alpha);
        Assert.True(coin.canvasGroup.Alpha > 0);

        Host.Run(0.5);
        Assert.Equal((0, Vector3.One), (coin.canvasGroup.Alpha, coin.flyItemRect.LocalScale));
        Assert.Equal(0, Vector3.Distance(coinTarget, coin.flyItemRect.WorldPosition), 3);

        flight.Reset();
        Assert.Equal((1, 0), (coin.canvasGroup.Alpha, coin.flyItemRect.LocalPosition.X));
    }

    [Fact]
    public void An_object_that_moves_when_shown_is_hidden_on_arrival()
    {
        Canvas.With(Look.Box("Sign").Hidden().Add(out TranslateObjectFromTo sign));
        sign.originOffset = new(10, 0, 0);
        sign.destinationOffset = new(200, 50, 0);
        sign.duration = 0.5f;

        for (var time = 0; time < 2; time++)
        {
            sign.Object.SetActive(true);
            Assert.Equal(10, sign.Rectangle.AnchoredPosition.X);

            Host.Run(0.6);
            Assert.Equal((new Vector3(200, 50, 0), false), (sign.Rectangle.LocalPosition, sign.Object.ActiveSelf));
        }
    }

    [Fact]
    public void The_shine_animation_reports_its_end_once_for_any_number_of_medallions()
    {
        var cell = Look.Box("Cell").Add(out ProgressionEventAwardShineAnimationSequence sequence);
        var places = new ProgressionEventAwardShineAnimation[3];
        for (var i = 0; i < places.Length; i++)
        {
            cell.With(Look.Box("Place").Add(out places[i]));
            places[i].sparkleTemplate = Look.Glow();
            places[i].shineTemplate = Look.Art(Look.Tiles.Coin);
        }
        sequence.awardAnimations = places;
        Canvas.With(cell);

        var callbacks = 0;
        sequence.Play(() => callbacks++);
        Assert.Equal(1, callbacks);   // there are no medallions yet

        foreach (var place in places[..2])
        {
            place.Object.With(Look.Box("Medallion").With(Look.Art(Look.Tiles.Coin, "Award")));
            place.Configure(place.Object);
        }
        places[0].shineDuration = 3;
        sequence.Play(() => callbacks++);
        Assert.Equal(1, callbacks);
        sequence.Play(() => callbacks++);
        Assert.Equal(2, callbacks);   // the previous animation is still running

        Host.Run(1.5);
        Assert.Equal(3, callbacks);
        Host.Run(3);
        Assert.Equal(3, callbacks);

        Assert.Empty(cell.GetAllInChildren<ShapeMask>());
        AssertNothingFailed();
    }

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
        Assert.Equal((above, below), (Names(rows.topContainer), Names(rows.bottomContainer)));

        static string Names(SceneObject row) => string.Concat(row.Children.Select(static child => child.Name));
    }
}
