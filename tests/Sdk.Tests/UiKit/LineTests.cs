/*
 * Tests the mesh and the geometry of a drawn line. The constructor puts one line on the canvas
 * together with a recorder that receives its mesh, and SetPoints gives it fixed points and runs
 * the frame in which the mesh is rebuilt. The tests then read the recorded corners or ask the line
 * for places and offsets. A filled line is built separately, because its mesh keeps the full
 * length and its material gets the visible share.
 */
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
            // The recorder holds one mesh at a time, so a line that is rebuilt without vertices
            // leaves the list empty.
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

    /// <summary>
    /// Returns where the cap at the start of a horizontal line begins and ends, and then the one at its end. The caps
    /// show the first and the last quarter of the texture.
    /// </summary>
    float[] FindCaps()
    {
        // Of the four corners of a segment, those with index 0 and 1 lie on the same side. The
        // first two corners of that edge bound the first cap and the last two the other one, which
        // the texture positions confirm.
        var edge = mesh.Corners.Where(static (_, i) => i % 4 < 2).ToArray();
        Vertex[] caps = [.. edge[..2], .. edge[^2..]];
        Assert.Equal([0, 0.25f, 0.75f, 1], caps.Select(static corner => corner.Uv.X));
        return [.. caps.Select(static corner => MathF.Round(corner.Position.X, 2))];
    }

    /// <summary>The whole line is 200 units long. A cap is normally 12 units long, which is half its width.</summary>
    [Theory]
    [InlineData(0, 0.5f, new float[] { 0, 12, 88, 100 })]
    [InlineData(0.75f, 0.25f, new float[] { 150, 138, 62, 50 })]
    [InlineData(0.27f, 0.25f, new float[] { 54, 52, 52, 50 })]   // too short for normal caps
    [InlineData(0.23f, 0.25f, new float[] { 46, 48, 48, 50 })]
    public void A_partly_shown_line_has_caps_that_shrink_only_if_it_is_too_short(float tail, float head, float[] caps)
    {
        // Offsets are fractions of 200 units: 0.75 to 0.25 runs backwards from 150 to 50, with
        // caps of 12 units pointing inwards. From 0.27 to 0.25 there are 4 units left, 54 to 50,
        // so the caps share them and meet at 52.
        SetPoints(new(0, 0), new(200, 0));
        line.HeadOffset = head;
        // Drawing the new head first leaves the tail as the only change for the next frame.
        Host.Frame();
        line.TailOffset = tail;   // also redraws the line by itself
        Host.Frame();
        Assert.Equal(caps, FindCaps());
    }

    /// <summary>
    /// The shapes strain the joins. The hairpin turns by almost 180 degrees, where a plain mitre
    /// would stick out by about 12 / sin(1/600) = 7200 units, and the doubled point makes a segment
    /// without length or direction.
    /// </summary>
    public static TheoryData<string, Vector2[]> Shapes => new()
    {
        { "a right angle", [new(0, 0), new(300, 0), new(300, 300)] },
        { "a hairpin", [new(0, 0), new(300, 0), new(0, 1)] },
        { "a slight bend and a doubled point", [new(0, 0), new(300, 0.0001f), new(600, 0), new(600, 0), new(601, 9)] },
        { "a straight line", [new(-500, 333.3f), new(0, 0), new(500, -333.3f)] },
    };

    [Theory, MemberData(nameof(Shapes), DisableDiscoveryEnumeration = true)]
    public void Segments_join_without_protruding_corners(string _, Vector2[] points)
    {
        foreach (var isOptimised in (bool[])[true, false])
        {
            line.optimised = isOptimised;
            SetPoints(points);
            Assert.NotEmpty(mesh.Corners);
            Assert.All(mesh.Corners, corner =>
            {
                var place = corner.Position.AsVector2();
                var closest = line.Interpolate(line.GetClosestOffset(place));
                // An ordinary corner is 12 units away from the line; the limit of 48 leaves room
                // for joins but not for long spikes.
                Assert.InRange(Vector2.Distance(place, closest), 0, 2 * Thickness);
            });
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void GetClosestOffset_is_the_inverse_of_Interpolate(bool isOptimised)
    {
        line.optimised = isOptimised;
        SetPoints(new(0, 0), new(400, 0), new(400, 700), new(-200, 700));
        // The line is 400 + 700 + 600 = 1700 units long, so a tolerance of 0.005 allows 8.5 units.
        for (var t = 0f; t <= 1; t += 0.05f) Assert.Equal(t, line.GetClosestOffset(line.Interpolate(t)), 0.005f);
    }

    [Fact]
    public void A_line_without_points_is_invisible()
    {
        SetPoints(new(0, 0), new(400, 0));
        // The line has been drawn before, so its old corners would still be recorded if removing
        // the points did not rebuild the mesh.
        SetPoints();
        Assert.Empty(mesh.Corners);
        Assert.Equal(Vector2.Zero, line.Interpolate(0.5f));
        Assert.Equal(0, line.GetClosestOffset(new(5, 5)));
    }

    [Fact]
    public void The_line_follows_its_control_points_until_fixed_positions_are_set()
    {
        var points = new Rectangle[3];
        for (var i = 0; i < 3; i++)
        {
            Canvas.With(Box("Point").Pin(Align.Center, 200 * i).Get(out points[i]));
            line.AddControlPoint(points[i]);
        }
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
        // This rectangle was a control point until the fixed positions replaced it, so moving it
        // must have no effect.
        points[1].AnchoredPosition = new(200, 300);
        Host.Frame();
        Assert.Equal((0, 50), End());

        (float X, float Y) End()
        {
            var end = line.Interpolate(1);
            return (MathF.Round(end.X), MathF.Round(end.Y));
        }
    }

    /// <summary>Shows a line of 100 units with a head that follows the end of its filled part.</summary>
    CorvantisUILine ShowFilledLine(out Rectangle head)
    {
        var built = CorvantisUILine.BuildFilled(Color.White)
            .Get(out CorvantisUILine filled)
            .With(Box("Head").Get(out head));
        Canvas.With(built).Add(out ProgressionEventsUIFollow follow);
        follow.UILine = filled;
        follow.TargetRectTransform = head;
        filled.SetControlPoints([new(0, 0), new(100, 0)]);
        return filled;
    }

    [Fact]
    public void A_filled_line_is_drawn_completely_and_passes_its_head_offset_and_colours_to_its_material()
    {
        var filled = ShowFilledLine(out _);
        filled.MaterialController!.ChangeColor(new() { ProgressLineMainColor = Leaf, ProgressLineTipColor = Gold });
        filled.HeadOffset = 0.3f;
        Host.Frame();
        Assert.Equal(0.3f, filled.HeadOffset);
        // The property returns 0.3 while the field stays at 1: the mesh covers the whole line, and
        // the fill value of the material carries the visible share.
        Assert.Equal(1, filled.headOffset);

        // A material assigned later must receive the fill and the colours too, although they were
        // set before it existed.
        filled.Material = new(Effect.LineFill);
        Host.Frame();
        Assert.Equal(0.3f, filled.MaterialForRendering.GetFloat("_Fill"));
        Assert.Equal(Gold, filled.MaterialForRendering.GetColor("_TipColor"));
    }

    [Fact]
    public void The_head_of_a_filled_line_follows_its_end_and_is_hidden_while_it_is_empty()
    {
        var filled = ShowFilledLine(out var head);
        filled.HeadOffset = 0.3f;
        Host.Frame();
        Assert.Equal(30, head.LocalPosition.X, 2);

        filled.HeadOffset = 0;
        Host.Frame();
        Assert.False(head.Object.ActiveSelf);

        filled.HeadOffset = 0.5f;
        Host.Frame();
        Assert.True(head.Object.ActiveSelf);
    }
}
