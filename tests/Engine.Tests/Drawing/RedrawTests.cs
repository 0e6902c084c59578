/*
 * Checks that a frame is drawn when something visible changed and skipped otherwise. Most tests
 * pass a change to AssertDrawn or AssertNotDrawn, which let the scene settle, make the change and
 * ask whether the next frame draws. The others look at rebuilt meshes, at the extra frame after a
 * movement, at captures and at the memory that drawing allocates.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Zorvane.Engine.Tests;

/// <summary>Tests when and how changes are redrawn.</summary>
public sealed class RedrawTests : DrawingTest
{
    /// <summary>A triangle whose mesh is rebuilt in every frame.</summary>
    sealed class Dust : Graphic
    {
        public float At;

        /// <summary>
        /// Marks the mesh as changed in every frame, even if At is the same, so a rebuild alone
        /// says nothing about whether the picture changed.
        /// </summary>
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
        // The counter grows only with drawn frames, so 100 rebuilds of an equal mesh must leave it
        // alone.
        Assert.Equal(before, Drawing.FrameCount);

        dust.At = 30;
        Assert.True(FrameDraws());
        Assert.Null(Host.FindOldPixels());
    }

    [Fact]
    public void Every_visible_change_of_an_image_is_drawn()
    {
        var image = Box(0, 0, 50, 50, Red);
        image.Rectangle.Pivot = new(0, 1);   // keeps its upper left corner in place when it is resized
        // Overlaps the image, so that changing their order is visible. The steps below build on
        // each other: the image is already hidden when this box is destroyed.
        var other = Box(10, 10, 50, 50, Green);

        AssertDrawn(() => image.Color = Blue);
        AssertDrawn(() => image.Rectangle.AnchoredPosition = new(1, 0));
        AssertDrawn(() => image.Rectangle.SizeDelta = new(50, 40));
        AssertDrawn(() => image.Object.MoveLast());
        AssertDrawn(() => image.Object.SetActive(false));
        AssertDrawn(() => other.Object.Destroy());
    }

    [Fact]
    public void Changes_of_an_image_with_an_effect_are_drawn()
    {
        var image = Box(0, 0, 50, 50, Red);
        image.Material = new(Effect.Threshold);

        AssertDrawn(() => image.Rectangle.SizeDelta = new(50, 40));
        // Changes the assigned material before the image has asked for a copy of its own, so the
        // image must notice a change made outside it.
        AssertDrawn(() => image.Material.Set("_Threshold", 0.5f));
        AssertDrawn(() => image.MaterialForRendering.Set("_Threshold", 0.25f));   // the image's own copy
    }

    [Fact]
    public void Changes_that_nobody_sees_are_not_drawn()
    {
        var image = Box(0, 0, 50, 50, Red);
        var hidden = Box(0, 0, 50, 50, Blue);
        hidden.Object.SetActive(false);
        var empty = new SceneObject("Empty", Canvas);
        // No graphic uses this material, so changing its values cannot alter the picture.
        var unused = new Material(Effect.Threshold);

        AssertNotDrawn(() => { });
        // Assigns the colour the image already has.
        AssertNotDrawn(() => image.Color = Red);
        AssertNotDrawn(() => hidden.Color = Green);
        AssertNotDrawn(() => hidden.Rectangle.AnchoredPosition = new(1, 0));
        AssertNotDrawn(() => empty.Rectangle.AnchoredPosition = new(1, 0));
        AssertNotDrawn(() => _ = new SceneObject("New", Canvas));
        AssertNotDrawn(() => unused.Set("_Threshold", 0.5f));
    }

    [Fact]
    public void Changes_around_an_image_are_drawn()
    {
        var group = Place<CanvasGroup>(0, 0, 100, 100);
        var mask = Place<RectMask>(0, 0, 100, 100, group.Object);
        // Larger than the mask, so a change of the mask's size or state shows on it. The changes
        // below are made to its parents, never to the box itself.
        Box(0, 0, 200, 200, Red, mask.Object);

        AssertDrawn(() => group.Rectangle.AnchoredPosition = new(1, 0));
        AssertDrawn(() => group.Alpha = 0.5f);
        AssertDrawn(() => mask.Rectangle.SizeDelta = new(40, 40));
        AssertDrawn(() => mask.Enabled = false);
        AssertDrawn(() => Host.Resize(270, 480));
    }

    [Fact]
    public void A_change_of_a_hidden_graphic_that_shapes_a_mask_is_drawn()
    {
        var shape = Box(0, 0, 50, 50, Red);
        shape.Enabled = false;
        shape.Object.Add<ShapeMask>();
        Box(0, 0, 50, 50, Red, shape.Object);

        // The shape is not drawn itself, but its alpha decides how opaque the red box inside the
        // mask is.
        AssertDrawn(() => shape.Color = Red with { A = 0.5f });
    }

    [Fact]
    public void The_new_texture_of_a_picture_is_drawn()
    {
        var picture = Place<Picture>(0, 0, 50, 50);
        AssertDrawn(() => picture.Texture = Drawing.Capture(0, 0, 50, 50));
    }

    [Fact]
    public void The_content_of_a_nested_canvas_disappears_and_returns_with_it()
    {
        var nested = Place<Canvas>(0, 0, 50, 50);
        Box(0, 0, 50, 50, Blue, nested.Object);

        AssertDrawn(() => nested.Enabled = false);
        AssertDrawn(() => nested.Enabled = true);
    }

    /// <summary>
    /// The compiler fills in the source text of the lambda as the code, so a failure names the
    /// change that was not drawn. Callers must leave that argument out.
    /// </summary>
    void AssertDrawn(Action change, [CallerArgumentExpression(nameof(change))] string code = "") =>
        Assert.True(IsDrawn(change), $"Not drawn: {code}");

    void AssertNotDrawn(Action change, [CallerArgumentExpression(nameof(change))] string code = "") =>
        Assert.False(IsDrawn(change), $"Drawn: {code}");

    /// <summary>Waits until nothing moves, and returns whether the change causes the next frame to be drawn.</summary>
    bool IsDrawn(Action change)
    {
        Settle();
        // Without an idle frame first, a drawn frame could not be put down to the change.
        Assert.False(FrameDraws());

        change();
        return FrameDraws();
    }

    [Theory]
    [InlineData(540, 0)]
    [InlineData(540, 30)]
    [InlineData(1200, 0)]   // the shade is repeated in the margins
    public void An_image_moved_below_a_shade_is_redrawn_sharp_once_it_stops(int windowWidth, float rotation)
    {
        Host.Resize(windowWidth, 960);
        var image = Box(0, 0, 50, 50, Color.White);
        image.Sprite = Sprite.Draw(50, 50, canvas => canvas.Clear(SKColors.Teal));
        image.Rectangle.RotationZ = rotation;
        Box(0, 0, 540, 960, Color.Black with { A = 0.5f }).RepeatsInMargins = true;
        Settle();
        Assert.False(FrameDraws());

        // A fraction of a pixel, so the image stops between pixels. One change leads to exactly
        // two drawn frames, after which the scene must be idle again.
        image.Rectangle.AnchoredPosition = new(0.4f, 0);
        Assert.True(FrameDraws());    // it moves
        Assert.True(FrameDraws());    // it becomes sharp
        Assert.False(FrameDraws());
    }

    [Fact]
    public void A_scene_has_no_content_until_its_first_graphic_fades_in()
    {
        var group = Place<CanvasGroup>(0, 0, 50, 50);
        group.Alpha = 0;
        Box(0, 0, 50, 50, Red, group.Object);
        // The box is active, but at an alpha of 0 it does not count as content. The answer must
        // change with the alpha, without a frame in between.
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

        // The last frame drew nothing, so the picture cannot rely on that frame's drawing.
        var picture = Drawing.Capture();
        Assert.Equal((540, 960), (picture.Width, picture.Height));
        AssertSeen(Red, 0, 0);
        // Taking a picture must not make the next frame draw either.
        Assert.False(FrameDraws());
    }

    [Fact]
    public void Drawing_a_dragged_image_allocates_almost_nothing()
    {
        var tile = Sprite.Draw(50, 50, canvas => canvas.Clear(SKColors.Teal));
        for (var i = 0; i < 40; i++)
        {
            // The tiles share a sprite but alternate between two colours, so the drawing has to
            // switch between them without allocating.
            var color = i % 2 == 0 ? Color.White : Red;
            Box(i * 5, 0, 50, 50, color).Sprite = tile;
        }
        var dragged = Box(0, 0, 50, 50, Color.White);
        dragged.Sprite = tile;
        // What is allocated only once, at the first drawings, happens here and is not measured.
        Drag(20);   // warm-up

        var before = GC.GetAllocatedBytesForCurrentThread();
        Drag(100);
        // The limit is for all 100 frames together, so even 10 bytes per frame would reach it. It
        // includes the canvas that Drag creates, and counts only this thread.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);

        void Drag(int frames)
        {
            // Discards what is drawn, so the test measures the work of the engine and not that of
            // filling pixels.
            using var nowhere = new SKNoDrawCanvas(540, 960);
            for (var i = 0; i < frames; i++)
            {
                // Gives a new position in every frame, so each one must draw. The warm-up ends at
                // (32.3, 19), so the return to 0 at the start of the second call is a change too.
                dragged.Rectangle.AnchoredPosition = new Vector2(i * 1.7f, i);
                Assert.True(Drawing.Draw(nowhere));
            }
        }
    }
}
