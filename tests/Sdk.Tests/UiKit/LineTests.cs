using System.Globalization;
using System.Numerics;
using static Zorvane.Scripts.Look;
using CorvantisUILine = Zorvane.Scripts.UI.BundleObject.CorvantisUILine;

namespace Zorvane.Game.Tests.UiKit;

public sealed class LineTests : PageTest
{
    /// <summary>Records the last mesh of the line: two left and two right corners for each segment.</summary>
    sealed class MeshRecorder : Component, IMeshModifier
    {
        public readonly List<Vertex> Corners = [];

        public void ModifyMesh(MeshBuilder mesh)
        {
            Corners.Clear();
            for (var i = 0; i < mesh.VertexCount; i++) Corners.Add(mesh[i]);
        }
    }

    const float Thickness = 24;

    readonly CorvantisUILine line;
    readonly MeshRecorder mesh;

    public LineTests()
    {
        Canvas.With(CorvantisUILine.Build(Leaf, Thickness).Get(out line).Add(out mesh));
        line.bakeInterval = 10;
    }

    void SetPoints(params Vector2[] points)
    {
        line.SetControlPoints(points);
        Host.Frame();
    }

    /// <summary>The horizontal positions of the left corners, in the texture and in the line's rectangle.</summary>
    IEnumerable<(float U, float X)> LeftEdge => mesh.Corners
        .Where(static (_, i) => i % 4 < 2)
        .Select(static v => (v.Uv.X, MathF.Round(v.Position.X, 2)));

    [Fact]
    public void A_partly_shown_line_has_caps_that_shrink_only_if_it_is_too_short()
    {
        line.headOffset = 0.5f;
        SetPoints(new(0, 0), new(200, 0));
        Assert.Equal([(0, 0), (0.25f, 12)], LeftEdge.Take(2));
        Assert.Equal([(0.75f, 88), (1, 100)], LeftEdge.TakeLast(2));

        line.HeadOffset = 0.25f;
        line.TailOffset = 0.75f;
        Host.Frame();
        Assert.Equal([(0, 150), (0.25f, 138)], LeftEdge.Take(2));
        Assert.Equal((1, 50), LeftEdge.Last());

        line.TailOffset = 0.27f;
        Host.Frame();
        Assert.Equal([(0, 54), (0.25f, 52), (0.75f, 52), (1, 50)], LeftEdge);

        line.TailOffset = 0.23f;
        Host.Frame();
        Assert.Equal([(0, 46), (0.25f, 48), (0.75f, 48), (1, 50)], LeftEdge);
    }

    [Theory]
    [InlineData("0,0 300,0 300,300")]
    [InlineData("0,0 300,0 0,1")]
    [InlineData("0,0 300,0.0001 600,0 600,0 601,9")]
    [InlineData("-500,333.3 0,0 500,-333.3")]
    public void Segments_join_without_protruding_corners(string shape)
    {
        Vector2[] points = [.. shape.Split(' ').Select(Parse)];
        foreach (var optimised in (bool[])[true, false])
        {
            line.optimised = optimised;
            SetPoints(points);
            Assert.NotEmpty(mesh.Corners);
            foreach (var corner in mesh.Corners)
            {
                var place = corner.Position.AsVector2();
                var closest = line.Interpolate(line.GetClosestOffset(place));
                Assert.InRange(Vector2.Distance(place, closest), 0, 2 * Thickness);
            }
        }

        static Vector2 Parse(string place)
        {
            var xy = place.Split(',');
            return new(Number(xy[0]), Number(xy[1]));
        }

        static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    }

    [Fact]
    public void GetClosestOffset_is_the_inverse_of_Interpolate()
    {
        foreach (var optimised in (bool[])[true, false])
        {
            line.optimised = optimised;
            SetPoints(new(0, 0), new(400, 0), new(400, 700), new(-200, 700));
            for (var t = 0f; t <= 1; t += 0.05f) Assert.Equal(t, line.GetClosestOffset(line.Interpolate(t)), 0.005f);
        }

        SetPoints();
        Assert.Equal((0, Vector2.Zero), (line.GetClosestOffset(new(5, 5)), line.Interpolate(0.5f)));
        Assert.Empty(mesh.Corners);
    }

    [Fact]
    public void The_line_follows_its_control_points_until_fixed_positions_are_set()
    {
        var points = new Rectangle[3];
        for (var i = 0; i < 3; i++) Canvas.With(Box("Point").Pin(Align.Center, 200 * i).Get(out points[i]));
        foreach (var point in points) line.AddControlPoint(point);

        Host.Frame();
        Assert.Equal((400, 0), End());

        points[2].AnchoredPosition = new(400, 300);
        points[2].LocalScale = new(2);
        Host.Frame();
        Assert.Equal((400, 300), End());

        line.RemovePoint(points[2]);
        Host.Frame();
        Assert.Equal((200, 0), End());

        SetPoints(new(0, 0), new(0, 50));
        points[1].AnchoredPosition = new(200, 300);
        Host.Frame();
        Assert.Equal((0, 50), End());

        (float, float) End()
        {
            var end = line.Interpolate(1);
            return (MathF.Round(end.X), MathF.Round(end.Y));
        }
    }

    [Fact]
    public void A_filled_line_passes_its_head_offset_to_its_material_and_follower()
    {
        var built = CorvantisUILine.BuildFilled(Color.White)
            .Get(out CorvantisUILine filled)
            .With(Box("Head").Get(out Rectangle head));
        Canvas.With(built).Add(out ProgressionEventsUIFollow follow);
        follow.UILine = filled;
        follow.TargetRectTransform = head;

        filled.SetControlPoints([new(0, 0), new(100, 0)]);
        filled.MaterialController!.ChangeColor(new() { ProgressLineMainColor = Leaf, ProgressLineTipColor = Gold });
        filled.HeadOffset = 0.3f;
        Host.Frame();
        Assert.Equal((0.3f, 1, 30), (filled.HeadOffset, filled.headOffset, MathF.Round(head.LocalPosition.X, 2)));

        filled.Material = new(Effect.LineFill);
        Host.Frame();
        var material = filled.MaterialForRendering;
        Assert.Equal((0.3f, Gold), (material.GetFloat("_Fill"), material.GetColor("_TipColor")));

        filled.HeadOffset = 0;
        Host.Frame();
        Assert.False(head.Object.ActiveSelf);

        filled.HeadOffset = 0.5f;
        Host.Frame();
        Assert.True(head.Object.ActiveSelf);
    }
}
