/*
 * Checks how graphics turn into triangles or strokes, and that textures, tints, fading and effects
 * look right on them. The graphics declared here override OnPopulateMesh, which fills a
 * MeshBuilder when their mesh is built. Line tests run once with a stroke and once with triangles,
 * since both ways must give the same picture. The last test lets a graphic throw while it draws,
 * to show that the rest of the scene survives.
 */
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine.Tests;

public sealed class MeshTests : DrawingTest
{
    [Fact]
    public void A_quad_yields_six_vertices_in_triangle_order()
    {
        var mesh = new MeshBuilder();
        // Each vertex has its index as its x position, so the positions in the result show which
        // vertex went where.
        for (var i = 0; i < 4; i++) mesh.Add(new(new(i, 0, 0), new(1, 1, 1, 128 / 255f), default));
        mesh.AddTriangle(0, 1, 3);
        mesh.AddTriangle(1, 2, 3);

        List<Vertex> triangles = [default];   // is replaced
        mesh.CopyTrianglesTo(triangles);
        Assert.Equal([0, 1, 3, 1, 2, 3], triangles.Select(v => v.Position.X));
        Assert.Equal(128, triangles[0].Color.ToSkia().Alpha);
    }

    sealed class Banner : Graphic
    {
        public Texture Flag = Texture.White;
        public int BuildCount;

        public override Texture MainTexture => Flag;

        protected override void OnPopulateMesh(MeshBuilder mesh)
        {
            BuildCount++;
            base.OnPopulateMesh(mesh);
        }
    }

    [Fact]
    public void The_texture_of_a_mesh_is_upright()
    {
        var banner = Place<Banner>(0, 0, 80, 80);
        // The rows are given from top to bottom. The tint of red and blue turns white into magenta
        // but leaves blue as it is, so an upside-down texture would swap the two colours checked.
        banner.Flag = TextureOfRows(SKColors.White, SKColors.Blue);
        banner.Color = new(1, 0, 1);

        Host.Frame();
        AssertSeen(new(1, 0, 1), 0, 35);
        AssertSeen(Blue, 0, -35);
    }

    /// <summary>Moves a mesh 100 units to the right.</summary>
    sealed class Shift : Component, IMeshModifier
    {
        public void ModifyMesh(MeshBuilder mesh)
        {
            for (var i = 0; i < mesh.VertexCount; i++)
            {
                var vertex = mesh[i];
                // The changed vertex is a copy, so it has to be written back to the mesh.
                mesh[i] = vertex with { Position = vertex.Position + new Vector3(100, 0, 0) };
            }
        }
    }

    [Fact]
    public void A_modified_mesh_is_rebuilt_when_its_size_changes_but_not_when_it_moves()
    {
        var banner = Place<Banner>(0, 0, 80, 80);
        banner.Object.Add<Shift>();
        Host.Frame();
        AssertSeen(Color.White, 100, 0);
        // The modifier moves the whole mesh, so nothing may remain at the banner's own place.
        AssertSeen(Color.Black, 0, 0);
        Assert.Equal(1, banner.BuildCount);

        banner.Rectangle.AnchoredPosition = new(10, 0);
        Settle();
        // Moving the banner must reuse its mesh, while a new size below needs a second build.
        Assert.Equal(1, banner.BuildCount);

        banner.Rectangle.SizeDelta = new(160, 80);
        Host.Frame();
        Assert.Equal(2, banner.BuildCount);
        AssertSeen(Color.White, 180, 0);   // the right edge is at 10 + 160 / 2 + 100 = 190
    }

    [Fact]
    public void A_canvas_group_fades_meshes()
    {
        var banner = Place<Banner>(0, 0, 80, 80);
        banner.Object.Add<CanvasGroup>().Alpha = 0.5f;
        Host.Frame();
        AssertSeen(new(0.5f, 0.5f, 0.5f), 0, 0);
    }

    /// <summary>A texture that is stretched along a line, 40 units thick.</summary>
    sealed class LineGraphic : Graphic
    {
        public Texture Ground = Texture.White;
        public Vector2[] Line = [];

        public override Texture MainTexture => Ground;

        protected override void OnPopulateMesh(MeshBuilder mesh)
        {
            mesh.Clear();
            // Adds 40 parts, each 5 units wide. Each takes 0.025 of the texture's width, so the
            // last one, at x = 95, starts at 0.975 and ends at 1.
            for (var x = -100; x < 100; x += 5)
            {
                AddPart(mesh, place: new(x, -20, 5, 40), uv: new((x + 100) / 200f, 0, 0.025f, 1));
            }
            // Comes last, as it works on the parts added above. With an empty line they stay plain
            // triangles.
            mesh.FollowLine(Line, 40);
        }
    }

    /// <summary>Creates a horizontal line from x = -100 to 100, drawn as a stroke or as triangles.</summary>
    LineGraphic PlaceLine(bool isStroke)
    {
        var line = Place<LineGraphic>(0, 0, 200, 200);
        line.Line = isStroke ? [new(-100, 0), new(100, 0)] : [];
        return line;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_line_has_the_stripes_of_its_texture_and_fades_with_its_group(bool isStroke)
    {
        var line = PlaceLine(isStroke);
        line.Ground = TextureOfRows(   // on a line 40 units thick, each row is 5 units high
            SKColors.Transparent, SKColors.Blue,
            SKColors.White, SKColors.White, SKColors.White, SKColors.White,
            SKColors.Blue, SKColors.Transparent);
        line.Color = new(1, 0, 1);   // tints only the white rows
        Host.Frame();
        AssertStripes(alpha: 1);

        line.Object.Add<CanvasGroup>().Alpha = 0.5f;
        Host.Frame();
        AssertStripes(alpha: 0.5f);

        static void AssertStripes(float alpha)
        {
            AssertSeen(new(alpha, 0, alpha), 0, 0);
            // From y = 10 to 15 lies the second row, which is blue. The tint keeps its blue and
            // has no green or red to bring out.
            AssertSeen(new(0, 0, alpha), 70, 12.5f);
            AssertSeen(Color.Black, 0, -18);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_line_can_change_its_colour(bool isStroke)
    {
        var line = PlaceLine(isStroke);
        Host.Frame();

        // Only the colour changes after the line was drawn, which must not leave the old colour in
        // a stored stroke or mesh.
        line.Color = Red;
        Host.Frame();
        AssertSeen(Red, -50, 0);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_LineFill_effect_draws_a_line_up_to_its_tip(bool isStroke)
    {
        var line = PlaceLine(isStroke);
        line.Material = new(Effect.LineFill);
        line.MaterialForRendering.Set("_Color", Red);
        line.MaterialForRendering.Set("_TipColor", Green);

        Fill(0);
        AssertSeen(Color.Black, -50, 0);
        AssertSeen(Color.Black, 50, 15);

        // The line is 200 units long and starts at -100, so half of it ends at x = 0.
        Fill(0.5f);
        AssertSeen(Red, -50, 0);
        AssertTipAt(0);
        AssertSeen(Color.Black, 50, 15);

        Fill(1);
        AssertSeen(Red, -50, 0);
        AssertSeen(Red, 50, 15);
        AssertTipAt(100);

        void Fill(float part)
        {
            line.MaterialForRendering.Set("_Fill", part);
            Host.Frame();
        }

        static void AssertTipAt(float x)
        {
            AssertSeen(Green, x - 2, 0, tolerance: 30);
            // Just behind the tip there must be no gap between it and the rest of the line.
            Assert.NotEqual(SKColors.Black, ColorAt(x - 7, 0));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_partly_redrawn_line_looks_like_a_new_one(bool isStroke)
    {
        PlaceLine(isStroke).Material = new(Effect.LineFill);
        Host.Frame();

        // Only the small area around this box has to be redrawn. The line's effect must still be
        // laid out over the whole line there, not over that area.
        Box(-50, 15, 4, 4, Blue);   // covers a small part of the line, away from its middle
        Host.Frame();
        Assert.Null(Host.FindOldPixels());
    }

    [Theory]
    [InlineData(0.5f, false)]   // ends outside the picture
    [InlineData(1, true)]
    public void A_line_that_leaves_the_picture_reappears_where_it_returns(float fill, bool returns)
    {
        var line = Place<LineGraphic>(0, 0, 200, 200);
        // Rises on the left, crosses at y = 1000, far above the visible 480, and comes down on the
        // right. It is about 2224 units long, so a fill of 0.5 ends near the middle of the
        // crossing, and the right side stays empty.
        line.Line = [new(-150, 0), new(-150, 900), new(-100, 1000), new(100, 1000), new(150, 900), new(150, 0)];
        line.Material = new(Effect.LineFill);
        line.MaterialForRendering.Set("_Fill", fill);

        // At -300 the left side lies at x = -450, outside the viewport, which ends at -270, while
        // the right side is visible at -150.
        foreach (var x in (float[])[-300, 0])   // scrolls the start of the line out of the picture and back
        {
            line.Object.Rectangle.AnchoredPosition = new(x, 0);
            Host.Frame();
        }
        AssertSeen(Color.White, -150, 100);
        AssertSeen(Color.Black, 0, 400);
        AssertSeen(returns ? Color.White : Color.Black, 150, 300);
    }

    sealed class BrokenGraphic : Graphic
    {
        protected internal override void Draw(SKCanvas canvas, in DrawState state)
        {
            canvas.Save();
            // Leaves an empty clip and an unrestored save behind. If they were not undone after
            // the exception, nothing drawn later would show.
            canvas.ClipRect(default);
            throw new InvalidOperationException("no ink");
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_failing_graphic_does_not_affect_the_others(bool isMask)
    {
        var broken = Place<BrokenGraphic>(0, 0, 80, 80);
        if (isMask)
        {
            broken.Object.Add<ShapeMask>();
            // The failure now happens while the mask is being drawn rather than the graphic
            // itself.
            broken.Enabled = false;   // only serves as the shape of the mask
            Box(0, 0, 80, 80, Green, broken.Object);
        }
        Box(0, 0, 80, 80, Red);

        Host.Frame();
        // One frame must log the exception once and still go on to the red box.
        Assert.Contains("no ink", Assert.Single(Logged).Text);
        AssertSeen(Red, 0, 0);
    }
}
