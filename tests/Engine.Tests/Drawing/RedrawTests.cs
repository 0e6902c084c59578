using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine.Tests;

/// <summary>Tests when and how changes are redrawn.</summary>
public sealed class RedrawTests : DrawingTest
{
    sealed class Dust : Graphic
    {
        public float At;

        protected internal override void OnLateFrame() => SetVerticesDirty();

        protected override void OnPopulateMesh(MeshBuilder mesh)
        {
            mesh.Clear();
            mesh.Add(new(new(At, 0, 0), Color, default));
            mesh.Add(new(new(At + 10, 0, 0), Color, default));
            mesh.Add(new(new(At, 10, 0), Color, default));
            mesh.AddTriangle(0, 1, 2);
        }
    }

    [Fact]
    public void A_rebuilt_mesh_is_drawn_only_if_it_looks_different()
    {
        var dust = Place<Dust>(0, 0, 10, 10);
        Settle();

        var before = Drawing.FrameCount;
        Host.Frames(100);
        Assert.Equal(before, Drawing.FrameCount);

        dust.At = 30;
        Assert.True(FrameDraws());
        Assert.Null(Host.FindOldPixels());
    }

    public static TheoryData<string, bool> Changes => new()
    {
        { "nothing", false },
        { "same colour", false },
        { "colour", true },
        { "colour of a hidden image", false },
        { "move", true },
        { "size", true },
        { "move of an empty object", false },
        { "move of a hidden image", false },
        { "move of a parent", true },
        { "hide", true },
        { "destroy", true },
        { "order", true },
        { "return of a nested canvas", true },
        { "new object without graphics", false },
        { "fade of a group", true },
        { "mask", true },
        { "mask's size", true },
        { "hidden graphic that shapes a mask", true },
        { "texture of a picture", true },
        { "material's value", true },
        { "value of an image's own copy of a material", true },
        { "value of an unused material", false },
        { "window's size", true },
    };

    [Theory, MemberData(nameof(Changes))]
    public void Only_visible_changes_trigger_drawing(string change, bool draws)
    {
        var parent = new SceneObject("Parent", Canvas);
        var group = parent.Add<CanvasGroup>();

        var masked = new SceneObject("Masked", parent);
        masked.Rectangle.SizeDelta = new(100, 100);
        var mask = masked.Add<RectMask>();
        var image = Box(0, 0, 50, 50, Red, masked);
        var other = Box(10, 10, 50, 50, Green, masked);
        other.Rectangle.Pivot = new(0, 1);

        var hidden = Box(0, 0, 50, 50, Blue);
        hidden.Object.SetActive(false);

        var shape = Box(100, 0, 50, 50, Red);
        shape.Enabled = false;
        shape.Object.Add<ShapeMask>();
        Box(0, 0, 50, 50, Red, shape.Object);

        var picture = Place<Picture>(100, 100, 50, 50);
        var empty = new SceneObject("Empty", Canvas);
        var shown = new Material(Effect.Threshold);
        var unused = new Material(Effect.Threshold);
        other.Material = shown;

        var nested = Place<Canvas>(-100, 0, 50, 50);
        Box(0, 0, 50, 50, Blue, nested.Object);

        Settle();
        Assert.False(FrameDraws());

        switch (change)
        {
            case "same colour": image.Color = Red; break;
            case "colour": image.Color = Green; break;
            case "colour of a hidden image": hidden.Color = Green; break;
            case "move": image.Rectangle.AnchoredPosition = new(1, 0); break;
            case "size": other.Rectangle.SizeDelta = new(50, 40); break;
            case "move of an empty object": empty.Rectangle.AnchoredPosition = new(1, 0); break;
            case "move of a hidden image": hidden.Rectangle.AnchoredPosition = new(1, 0); break;
            case "move of a parent": parent.Rectangle.AnchoredPosition = new(1, 0); break;
            case "hide": image.Object.SetActive(false); break;
            case "destroy": image.Object.Destroy(); break;
            case "order": image.Object.MoveLast(); break;
            case "return of a nested canvas":
                nested.Enabled = false;
                Assert.True(FrameDraws());
                nested.Enabled = true;
                break;
            case "new object without graphics": _ = new SceneObject("New", Canvas); break;
            case "fade of a group": group.Alpha = 0.5f; break;
            case "mask": mask.Enabled = false; break;
            case "mask's size": masked.Rectangle.SizeDelta = new(40, 40); break;
            case "hidden graphic that shapes a mask": shape.Color = Red with { A = 0.5f }; break;
            case "texture of a picture": picture.Texture = Drawing.Capture(0, 0, 50, 50); break;
            case "material's value": shown.Set("_Threshold", 0.5f); break;
            case "value of an image's own copy of a material":
                other.MaterialForRendering.Set("_Threshold", 0.5f);
                break;
            case "value of an unused material": unused.Set("_Threshold", 0.5f); break;
            case "window's size": Host.Resize(270, 480); break;
        }
        Assert.Equal(draws, FrameDraws());
    }

    [Theory]
    [InlineData(540, 0)]
    [InlineData(540, 30)]
    [InlineData(1200, 0)]
    public void An_image_moved_below_a_shade_is_redrawn_sharp_once_it_stops(int windowWidth, float rotation)
    {
        Host.Resize(windowWidth, 960);
        var image = Box(0, 0, 50, 50, Color.White);
        image.Sprite = Sprite.Draw(50, 50, canvas => canvas.Clear(SKColors.Teal));
        image.Rectangle.RotationZ = rotation;
        Box(0, 0, 540, 960, Color.Black with { A = 0.5f }).RepeatsInMargins = true;
        Settle();
        Assert.False(FrameDraws());

        image.Rectangle.AnchoredPosition = new(0.4f, 0);
        bool[] draws = [FrameDraws(), FrameDraws(), FrameDraws()];
        Assert.Equal([true, true, false], draws);
    }

    [Fact]
    public void A_scene_has_no_content_until_its_first_graphic_fades_in()
    {
        var group = Place<CanvasGroup>(0, 0, 50, 50);
        group.Alpha = 0;
        Box(0, 0, 50, 50, Red, group.Object);
        Assert.False(Drawing.HasContent);

        group.Alpha = 0.1f;
        Assert.True(Drawing.HasContent);
    }

    [Fact]
    public void Capture_shows_the_scene_in_a_frame_that_drew_nothing()
    {
        Box(0, 0, 50, 50, Red);
        Settle();
        Assert.False(FrameDraws());

        var picture = Drawing.Capture();
        Assert.Equal((540, 960), (picture.Width, picture.Height));
        AssertSeen(Red, 0, 0);
        Assert.False(FrameDraws());
    }

    [Fact]
    public void Drawing_a_dragged_image_allocates_almost_nothing()
    {
        var tile = Sprite.Draw(50, 50, canvas => canvas.Clear(SKColors.Teal));
        for (var i = 0; i < 40; i++)
        {
            var color = i % 2 == 0 ? Color.White : Red;
            Box(i * 5, 0, 50, 50, color).Sprite = tile;
        }
        var dragged = Box(0, 0, 50, 50, Color.White);
        dragged.Sprite = tile;
        Drag(20);   // warm-up

        var before = GC.GetAllocatedBytesForCurrentThread();
        Drag(100);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);

        void Drag(int frames)
        {
            using var nowhere = new SKNoDrawCanvas(540, 960);
            for (var i = 0; i < frames; i++)
            {
                dragged.Rectangle.AnchoredPosition = new Vector2(i * 1.7f, i);
                Assert.True(Drawing.Draw(nowhere));
            }
        }
    }
}
