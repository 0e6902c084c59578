/*
 * Checks items that fly along a curve to a target, and cards that send copies of such items. Fly
 * creates a new target and item, stores them in the fields, starts the flight and records the
 * item's place after each of 60 frames. Tests of the curve examine that path, while tests of the
 * landing go on running the host and look at the fields. The target counts its landings, and an
 * item removes itself some time after it has arrived.
 */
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

    Target target = null!;
    FlyItem item = null!;

    /// <summary>Lets a new item fly for a second and returns its path, in canvas units from the centre.</summary>
    List<Vector2> Fly(Vector2 from, Vector2 to, float width = 100, float randomPart = 0)
    {
        Canvas.With(
            Box("Target").Size(60, 60).Pin(Align.Center, to.X, to.Y).Add(out target),
            Box("Item").Size(width, 100).Pin(Align.Center, from.X, from.Y).Add(out item));

        target.FlyAnimationRandomPart = randomPart;
        item.animationDuration = 1;
        item.StartFlyAnimation(target, null, 0);

        List<Vector2> path = [];
        // Sixty frames make up the second that the flight lasts. The path starts after the first
        // frame, so it lacks the starting point but includes the arrival.
        for (var i = 0; i < 60; i++)
        {
            Host.Frame();
            path.Add(item.Rectangle.AnchoredPosition);
        }
        return path;
    }

    /// <summary>How far the path bends sideways: a tenth of the screen's height, in canvas units.</summary>
    float Bend => Canvas.Rectangle.Size.Y / 10;

    [Theory]
    [InlineData(100, 300, 1)]      // in the right half of the screen
    [InlineData(-100, -300, -1)]   // in the left half
    [InlineData(200, -200, 1)]     // across the middle
    public void The_flight_path_curves_towards_the_nearer_edge_or_to_the_right(float from, float to, int side)
    {
        var path = Fly(new(from, -600), new(to, 600));

        // For a flight from 100 to 300, the middle is at 200, moved by the bend to the given side.
        // The height there is 0, halfway between -600 and 600.
        var halfway = new Vector2((from + to) / 2 + side * Bend, 0);
        var closest = path.Min(place => Vector2.Distance(place, halfway));
        // The item rises 1200 units in 60 frames, about 20 per frame, so a recorded place is
        // unlikely to match the point exactly.
        Assert.InRange(closest, 0, 20);
    }

    [Theory]
    [InlineData(100, 300)]
    [InlineData(-100, -300)]
    [InlineData(200, -200)]
    public void An_item_reaches_its_target_without_turning_back(float from, float to)
    {
        var path = Fly(new(from, -600), new(to, 600));
        Assert.InRange(Vector2.Distance(new(to, 600), path[^1]), 0, 0.01f);

        var heights = path.Select(static place => place.Y).ToArray();
        // Sorting and removing duplicates changes nothing only if the item is higher in each frame
        // than in the one before.
        Assert.Equal(heights.Order().Distinct(), heights);
    }

    [Fact]
    public void The_curve_varies_by_half_of_the_random_part_in_each_direction()
    {
        var bends = new float[20];
        for (var i = 0; i < bends.Length; i++)
        {
            // Start and target are both at 0, so the largest X is the bend alone. Divided by the
            // normal bend, it is 1 without any variation.
            var path = Fly(new(0, -600), new(0, 600), randomPart: 0.5f);
            bends[i] = path.Max(static place => place.X) / Bend;
        }

        // A random part of 0.5 gives 0.25 in each direction, so 0.75 to 1.25, with 0.01 to spare.
        // The spread checked below rules out a constant bend.
        Assert.All(bends, static bend => Assert.InRange(bend, 0.74f, 1.26f));
        Assert.True(bends.Max() - bends.Min() > 0.1f);
    }

    /// <summary>
    /// The limit applies to the item's centre: with a width of 200, it is 540 - 100 = 440. An item
    /// of 2000 cannot fit, so its furthest places are its start and target at 300.
    /// </summary>
    [Theory]
    [InlineData(200, 440)]    // its right edge is at the edge of the screen, 540 units from the centre
    [InlineData(2000, 300)]   // wider than the screen: flies along the centre, but starts and ends in place
    public void The_flight_path_stays_on_the_screen(float width, float furthest)
    {
        var path = Fly(new(300, -600), new(300, 600), width);
        Assert.InRange(path.Max(static place => place.X), 0, furthest + 1);
    }

    [Fact]
    public void A_landed_item_takes_the_targets_size_notifies_it_and_disappears()
    {
        Fly(new(0, 0), new(100, 600));
        // One more frame than the flight takes, so that the landing has surely been handled. The
        // item stays a little longer and is gone 0.25 seconds later.
        Host.Frame();
        Assert.Equal(1, target.Landings);
        Assert.Equal(new(60, 60), item.Rectangle.Size);
        Assert.True(item.Alive());

        Host.Run(0.25);
        Assert.False(item.Alive());
    }

    [Fact]
    public void An_item_whose_target_disappears_is_removed_after_reporting_its_arrival()
    {
        Canvas.With(Box("Target").Add(out target), Box("Item").Add(out item));
        item.animationDuration = 0.5f;
        var arrivals = 0;
        item.StartFlyAnimation(target, () => arrivals++, delay: 0.3f);
        // Destroyed during the delay, before the item has moved. The arrival is still due after
        // 0.3 + 0.5 = 0.8 seconds, between the two checks at 0.7 and 0.9.
        target.Object.Destroy();

        Host.Run(0.7);
        Assert.Equal(0, arrivals);
        Assert.True(item.Alive());

        Host.Run(0.2);
        Assert.Equal(1, arrivals);
        Assert.False(item.Alive());
    }

    /// <summary>Creates a card that can send copies of its item to the target.</summary>
    DirectorFlyItem CreateCard()
    {
        // The item inside the card serves as the template for the copies and does not fly itself.
        Canvas.With(
            Box("Target").Pin(Align.Top).Add(out target),
            Box("Card").Add(out DirectorFlyItem card).With(Box("Item").Size(50, 50).Add(out card.flyItem)));
        card.Initialize(target);
        return card;
    }

    [Fact]
    public void A_card_sends_a_new_copy_of_its_item_each_time()
    {
        var card = CreateCard();
        for (var round = 1; round <= 2; round++)
        {
            card.DoFlyTarget();
            Host.Run(0.5);
            Assert.Equal(round, target.Landings);
            // The template must survive each flight, or the next round would have nothing to copy,
            // and it stays hidden.
            Assert.True(card.flyItem!.Alive());
            Assert.False(card.flyItem.Object.ActiveSelf);
        }
    }

    [Fact]
    public void A_copy_still_arrives_if_an_earlier_one_lands_during_its_flight()
    {
        var card = CreateCard();
        card.flyItem!.animationDuration = 1;

        card.DoFlyTarget();
        Host.Run(0.5);
        card.DoFlyTarget();
        // The first copy lands after 1 second, halfway through the flight of the second, which is
        // due at 1.5. The run ends at 1.8, when both must have been counted.
        Host.Run(1.3);
        Assert.Equal(2, target.Landings);
    }
}
