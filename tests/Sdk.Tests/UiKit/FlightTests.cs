using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests.UiKit;

public sealed class FlightTests : PageTest
{
    sealed class Target : BaseFlyTarget
    {
        public int Landings;
        public override void OnFlyFinished() => Landings++;
    }

    /// <summary>Lets an item fly for a second and returns its positions, in canvas units from the centre.</summary>
    (List<Vector2> Path, Target Target, FlyItem Item) Fly(Vector2 from, Vector2 to, float width = 100, float random = 0)
    {
        Canvas.With(
            Box("Target").Size(60, 60).Pin(Align.Center, to.X, to.Y).Add(out Target target),
            Box("Item").Size(width, 100).Pin(Align.Center, from.X, from.Y).Add(out FlyItem item));

        target.FlyAnimationRandomPart = random;
        item.animationDuration = 1;
        item.StartFlyAnimation(target, null, 0);

        List<Vector2> path = [];
        for (var i = 0; i < 60; i++)
        {
            Host.Frame();
            path.Add(item.Rectangle.AnchoredPosition);
        }
        return (path, target, item);
    }

    /// <summary>One world unit, which is a tenth of the screen's height, in canvas units.</summary>
    float Unit => Canvas.Rectangle.Size.Y / 10;

    [Theory]
    [InlineData(100, 300, 1)]
    [InlineData(-100, -300, -1)]
    [InlineData(200, -200, 1)]
    public void The_flight_path_curves_towards_the_nearer_edge_or_to_the_right(float from, float to, int side)
    {
        var end = new Vector2(to, 600);
        var (path, _, _) = Fly(new(from, -600), end);

        var bulge = new Vector2((from + to) / 2 + side * Unit, 0);
        Assert.True(path.Min(place => Vector2.Distance(place, bulge)) < 20);
        Assert.True(Vector2.Distance(end, path[^1]) < 0.01f);

        var steps = path.Zip(path.Skip(1));
        Assert.All(steps, static step => Assert.True(step.Second.Y > step.First.Y, "It never turns back"));
    }

    [Fact]
    public void The_curve_varies_by_half_of_the_random_part_in_each_direction()
    {
        var bulges = new float[20];
        for (var i = 0; i < bulges.Length; i++)
        {
            var (path, _, _) = Fly(new(0, -600), new(0, 600), random: 0.5f);
            bulges[i] = path.Max(static place => place.X) / Unit;
        }

        Assert.All(bulges, static bulge => Assert.InRange(bulge, 0.74f, 1.26f));
        Assert.True(bulges.Max() - bulges.Min() > 0.1f);
    }

    [Theory]
    [InlineData(200, 440)]
    [InlineData(2000, 300)]   // wider than the screen: flies along the centre, but starts and ends in place
    public void The_flight_path_stays_on_the_screen(float width, float furthest)
    {
        var (path, _, _) = Fly(new(300, -600), new(300, 600), width);
        Assert.InRange(path.Max(static place => place.X), 0, furthest + 1);
    }

    [Fact]
    public void A_landed_item_takes_the_targets_size_notifies_it_and_disappears()
    {
        var (_, target, item) = Fly(new(0, 0), new(100, 600));
        Host.Frame();
        Assert.Equal((1, new Vector2(60)), (target.Landings, item.Rectangle.Size));
        Assert.True(item.Alive());

        Host.Run(0.25);
        Assert.False(item.Alive());
    }

    [Fact]
    public void An_item_whose_target_disappears_is_removed_after_reporting_its_arrival()
    {
        Canvas.With(Box("Target").Add(out Target target), Box("Item").Add(out FlyItem item));
        item.animationDuration = 0.5f;
        var arrivals = 0;
        item.StartFlyAnimation(target, () => arrivals++, delay: 0.3f);
        target.Object.Destroy();

        Host.Run(0.7);
        Assert.Equal((0, true), (arrivals, item.Alive()));
        Host.Run(0.2);
        Assert.Equal((1, false), (arrivals, item.Alive()));
    }

    [Fact]
    public void A_card_sends_a_new_copy_of_its_item_each_time()
    {
        Canvas.With(
            Box("Target").Pin(Align.Top).Add(out Target target),
            Box("Card").Add(out DirectorFlyItem card).With(Box("Item").Size(50, 50).Add(out card.flyItem)));
        card.Initialize(target);

        for (var round = 1; round <= 2; round++)
        {
            card.DoFlyTarget();
            Host.Run(0.5);
            Assert.Equal((round, true, false), (target.Landings, card.flyItem.Alive(), card.flyItem.Object.ActiveSelf));
        }
    }

    [Fact]
    public void A_copy_still_arrives_if_an_earlier_one_lands_during_its_flight()
    {
        Canvas.With(
            Box("Target").Pin(Align.Top).Add(out Target target),
            Box("Card").Add(out DirectorFlyItem card).With(Box("Item").Size(50, 50).Add(out card.flyItem)));
        card.Initialize(target);
        card.flyItem.animationDuration = 1;

        card.DoFlyTarget();
        Host.Run(0.5);
        card.DoFlyTarget();
        Host.Run(1.3);
        Assert.Equal(2, target.Landings);
    }
}
