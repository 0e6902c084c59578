using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine.Tests;

public sealed class MeshTests : DrawingTest
{
    [Fact]
    public void A_quad_yields_six_vertices_in_triangle_order()
    {
        var mesh = new MeshBuilder();
        for (var i = 0; i < 4; i++) mesh.Add(new(new(i, 0, 0), new(1, 1, 1, 128 / 255f), default));
        mesh.AddTriangle(0, 1, 3);
        mesh.AddTriangle(1, 2, 3);

        List<Vertex> triangles = [default];
        mesh.CopyTrianglesTo(triangles);
        Assert.Equal([0, 1, 3, 1, 2, 3], triangles.Select(v => v.Position.X));
        Assert.Equal(128, triangles[0].Color.ToSkia().Alpha);
    }

    sealed class Banner : Graphic
    {
        public static Texture Flag = Texture.White;
        public int BuildCount;

        public override Texture MainTexture => Flag;

        protected override void OnPopulateMesh(MeshBuilder mesh)
        {
            BuildCount++;
            base.OnPopulateMesh(mesh);
        }
    }

    sealed class Shift : Component, IMeshModifier
    {
        public void ModifyMesh(MeshBuilder mesh)
        {
            for (var i = 0; i < mesh.VertexCount; i++)
            {
                var vertex = mesh[i];
                mesh[i] = vertex with { Position = vertex.Position + new Vector3(100, 0, 0) };
            }
        }
    }

    [Fact]
    public void The_mesh_is_rebuilt_only_when_dirty_and_its_texture_is_upright()
    {
        using var bitmap = new SKBitmap(1, 2);
        bitmap.Pixels = [SKColors.White, SKColors.Blue];
        Banner.Flag = new(SKImage.FromBitmap(bitmap));

        var banner = Place<Banner>(0, 0, 80, 80);
        banner.Color = new(1, 0, 1);
        banner.Object.Add<Shift>();

        Host.Frame();
        AssertSeen(new(1, 0, 1), 100, 35);
        AssertSeen(Blue, 100, -35);
        AssertSeen(Color.Black, 0, 0);
        Assert.Equal(1, banner.BuildCount);

        banner.Rectangle.AnchoredPosition = new(10, 0);
        Settle();
        Assert.Equal(1, banner.BuildCount);

        banner.Rectangle.SizeDelta = new(160, 80);
        Host.Frame();
        Assert.Equal(2, banner.BuildCount);
        AssertSeen(new(1, 0, 1), 180, 35);
    }

    [Fact]
    public void A_canvas_group_fades_meshes()
    {
        var banner = Place<Banner>(0, 0, 80, 80);
        Banner.Flag = Texture.White;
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
            for (var x = -100; x < 100; x += 5)
            {
                AddPart(mesh, place: new(x, -20, 5, 40), uv: new((x + 100) / 200f, 0, 0.025f, 1));
            }
            mesh.FollowLine(Line, 40);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_mesh_drawn_as_a_line_looks_like_its_triangles(bool isLine)
    {
        SKColor[] rows =
        [
            SKColors.Transparent, SKColors.Blue,
            SKColors.White, SKColors.White, SKColors.White, SKColors.White,
            SKColors.Blue, SKColors.Transparent,
        ];
        using var bitmap = new SKBitmap(2, rows.Length);
        bitmap.Pixels = [.. rows.SelectMany(static color => Enumerable.Repeat(color, 2))];

        var line = Place<LineGraphic>(0, 0, 200, 200);
        line.Line = isLine ? [new(-100, 0), new(100, 0)] : [];
        line.Ground = new(SKImage.FromBitmap(bitmap));
        line.Color = new(1, 0, 1);
        Host.Frame();
        AssertLine(alpha: 1);

        var group = line.Object.Add<CanvasGroup>();
        group.Alpha = 0.5f;
        Host.Frame();
        AssertLine(alpha: 0.5f);

        group.Alpha = 1;
        line.Ground = Texture.White;
        line.Color = Color.White;
        line.Material = new(Effect.LineFill);
        line.MaterialForRendering.Set("_Color", Red);
        line.MaterialForRendering.Set("_TipColor", Green);
        foreach (var fill in (float[])[0, 0.5f, 1])
        {
            line.MaterialForRendering.Set("_Fill", fill);
            Host.Frame();
            AssertSeen(fill > 0 ? Red : Color.Black, -50, 0);
            AssertSeen(fill > 0.5f ? Red : Color.Black, 50, 15);
            if (fill == 0) continue;

            var tip = 200 * fill - 100;
            AssertSeen(Green, tip - 2, 0, tolerance: 30);
            Assert.NotEqual(SKColors.Black, ColorAt(tip - 7, 0));
        }

        Box(-50, 15, 4, 4, Blue);   // redraws a small part of the line, away from its middle
        Host.Frame();
        Assert.Null(Host.FindOldPixels());

        void AssertLine(float alpha)
        {
            AssertSeen(new(alpha, 0, alpha), 0, 0);
            AssertSeen(new(0, 0, alpha), 70, 12.5f);
            AssertSeen(Color.Black, 0, -18);
        }
    }

    [Fact]
    public void A_line_that_leaves_the_picture_reappears_where_it_returns()
    {
        var line = Place<LineGraphic>(0, 0, 200, 200);
        line.Line = [new(-150, 0), new(-150, 900), new(-100, 1000), new(100, 1000), new(150, 900), new(150, 0)];
        line.Material = new(Effect.LineFill);

        foreach (var fill in (float[])[0.5f, 1])
        {
            line.MaterialForRendering.Set("_Fill", fill);
            foreach (var x in (float[])[-300, 0])   // scrolls the start of the line out of the picture and back
            {
                line.Object.Rectangle.AnchoredPosition = new(x, 0);
                Host.Frame();
            }
            AssertSeen(Color.White, -150, 100);
            AssertSeen(Color.Black, 0, 400);
            AssertSeen(fill == 1 ? Color.White : Color.Black, 150, 300);
        }
    }

    sealed class BrokenGraphic : Graphic
    {
        protected internal override void Draw(SKCanvas canvas, in DrawState state)
        {
            canvas.Save();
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
            broken.Enabled = false;   // only serves as the shape of the mask
            Box(0, 0, 80, 80, Green, broken.Object);
        }
        Box(0, 0, 80, 80, Red);

        Host.Frame();
        Assert.Contains("no ink", Assert.Single(Logged).Text);
        AssertSeen(Red, 0, 0);
    }
}
