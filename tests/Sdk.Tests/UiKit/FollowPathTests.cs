using System.Numerics;
using Corvantis.TechArt;
using BezierPath = Corvantis.TechArt.BezierPath;
using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests.UiKit;

public sealed class FollowPathTests : PageTest
{
    [Fact]
    public void Baked_points_are_evenly_spaced_on_the_curve()
    {
        var path = new BezierPath { PixelsPerUnit = 1 };
        path.AddPoint(default, default, new(30, 0, 0));
        Assert.Empty(path.BakedPoints);
        Assert.Equal(Vector3.Zero, path.Interpolate(0.5f));
        Assert.Equal(0, path.GetClosestOffset(Vector3.One));

        path.AddPoint(new(100, 0, 0), new(70, 0, 0), default);
        Assert.Equal(100, path.Length, 2);
        Assert.Equal(8, path.BakedPoints.Count);
        for (var i = 0; i < 8; i++)
        {
            Assert.Equal(100 * i / 7f, path.BakedPoints[i].X, 2);

            var offset = (i + 0.3f) / 7;
            var tolerance = i < 7 ? 0.001f : 0.1f;   // the last place lies beyond the end
            Assert.Equal(offset, path.GetClosestOffset(new(100 * offset, 20, 0)), tolerance);
        }

        path.BakeInterval = 0;
        path.Bake();
        Assert.Equal(50, path.Interpolate(0.5f).X, 1);
    }

    [Fact]
    public void The_path_repeats_beyond_its_ends()
    {
        var path = new BezierPath { PixelsPerUnit = 1 };
        path.SetPoints([default, new(0, 80, 0)], [default, new(0, 50, 0)], [new(0, 30, 0), default]);

        var points = path.GetBakedPoints(0.75f, 1.25f).Select(static p => p.Y).ToArray();
        Assert.Equal((60, 100), (MathF.Round(points[0]), MathF.Round(points[^1])));

        var steps = points.Zip(points[1..], static (a, b) => b - a);
        Assert.All(steps, static step => Assert.InRange(step, 1, 16));

        Assert.Equal(-20, path.GetBakedPoints(-0.25f, 0)[0].Y, 1);
        Assert.Equal(40, Assert.Single(path.GetBakedPoints(0.5f, 0.5f)).Y, 1);
    }

    [Fact]
    public void The_target_stays_on_the_path_when_a_control_point_moves()
    {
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
        Assert.True(follow.target.AnchoredPosition.Y > 60, "It follows the bend");
    }
}
