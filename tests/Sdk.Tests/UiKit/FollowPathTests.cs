/*
 * Checks a curved path both as bare geometry and as a component that moves a target rectangle
 * along it. The geometry tests build a BezierPath from positions with absolute handles and compare
 * baked points, interpolated places and closest offsets with numbers worked out by hand. The
 * component test wires a hidden page, shows it, and then runs frames between a change and its
 * check.
 */
using System.Numerics;
using Corvantis.TechArt;
using BezierPath = Corvantis.TechArt.BezierPath;
using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests.UiKit;

public sealed class FollowPathTests : PageTest
{
    /// <summary>Creates a path along a straight line of 100 units.</summary>
    static BezierPath CreateStraightPath()
    {
        // With one pixel per unit, results come out in the same numbers as the points. Handles are
        // absolute: 70 is a place on the line, not a distance from 100.
        var path = new BezierPath { PixelsPerUnit = 1 };
        path.AddPoint(default, default, new(30, 0, 0));
        path.AddPoint(new(100, 0, 0), new(70, 0, 0), default);
        return path;
    }

    [Fact]
    public void Baked_points_are_evenly_spaced_on_the_curve()
    {
        var path = CreateStraightPath();
        Assert.Equal(100, path.Length, 2);

        // Eight points make seven gaps of 100 / 7 = 14.29. Equal steps of the curve parameter
        // would put the second point at 13.41, since the handles at 30 and 70 make the curve start
        // slowly.
        float[] expected = [0, 14.29f, 28.57f, 42.86f, 57.14f, 71.43f, 85.71f, 100];
        Assert.Equal(expected, path.BakedPoints.Select(static point => MathF.Round(point.X, 2)));
    }

    [Theory]
    [InlineData(4, 0.04f)]
    [InlineData(33, 0.33f)]
    [InlineData(50, 0.5f)]
    [InlineData(90, 0.9f)]
    [InlineData(104, 1)]   // beyond the end
    public void The_closest_place_on_a_path_is_found(float x, float offset)
    {
        var closest = CreateStraightPath().GetClosestOffset(new(x, 20, 0));
        Assert.Equal(offset, closest, 0.001f);
    }

    [Fact]
    public void An_interval_of_zero_does_not_result_in_infinitely_many_points()
    {
        var path = CreateStraightPath();
        path.BakeInterval = 0;
        path.Bake();
        Assert.Equal(50, path.Interpolate(0.5f).X, 1);
    }

    [Fact]
    public void A_path_with_a_single_point_is_empty()
    {
        var path = new BezierPath { PixelsPerUnit = 1 };
        path.AddPoint(default, default, new(30, 0, 0));
        Assert.Empty(path.BakedPoints);
        Assert.Equal(Vector3.Zero, path.Interpolate(0.5f));
        Assert.Equal(0, path.GetClosestOffset(Vector3.One));
    }

    /// <summary>The path leads 80 units upwards, and its copies are stacked below and above it.</summary>
    [Fact]
    public void The_path_repeats_beyond_its_ends()
    {
        var path = new BezierPath { PixelsPerUnit = 1 };
        path.SetPoints([default, new(0, 80, 0)], [default, new(0, 50, 0)], [new(0, 30, 0), default]);

        var heights = path.GetBakedPoints(0.75f, 1.25f).Select(static point => point.Y).ToArray();
        Assert.Equal(60, heights[0], 0.5f);
        Assert.Equal(100, heights[^1], 0.5f);
        // A point repeated at the seam would give a step of 0, and a missing stretch one above 16.
        var steps = heights.Zip(heights[1..], static (from, to) => to - from);
        Assert.All(steps, static step => Assert.InRange(step, 1, 16));

        Assert.Equal(-20, path.GetBakedPoints(-0.25f, 0)[0].Y, 1);
        Assert.Equal(40, Assert.Single(path.GetBakedPoints(0.5f, 0.5f)).Y, 1);
    }

    [Fact]
    public void The_target_stays_on_the_path_when_a_control_point_moves()
    {
        // Add assigns follow before the arguments of With are evaluated, so the last box can write
        // straight into its target field.
        var page = Box("Page").Hidden().Add(out UIFollowPath follow).With(
            Box("From").Pin(Align.Center, -200).Add(out UIFollowPathControlPoint from),
            Box("To").Pin(Align.Center, 200).Add(out UIFollowPathControlPoint to),
            Box("Target").Get(out follow.target));

        follow.controlPoints = [from, to];
        follow.time = 1;
        from.SetOutHandle(new(0, 1, 0));

        Canvas.With(page);
        page.SetActive(true);
        Assert.Equal(200, follow.target.AnchoredPosition.X, 1);

        to.Rectangle.AnchoredPosition = new(300, 100);
        Host.Frames(2);
        Assert.Equal(300, follow.target.AnchoredPosition.X, 1);

        follow.TargetTime = 0;
        Host.Frame();
        Assert.Equal(-200, follow.target.AnchoredPosition.X, 1);

        follow.TargetTime = 0.2f;
        Host.Frame();
        // A straight line from (-200, 0) to (300, 100) would be just 20 units high at 0.2; the
        // upward handle of the first point lifts the target above 60.
        Assert.InRange(follow.target.AnchoredPosition.Y, 60, 200);   // follows the bend
    }
}
