/*
 * Alters a scene, runs a frame and checks two opposing demands: that little is redrawn, by looking
 * at Drawing.RedrawnParts, and that nothing outdated remains, by calling Host.FindOldPixels. Each
 * test calls Settle before its change, so that the redrawing it examines stems from that change.
 * Hand-made cases come first. A seeded random run then combines changes of graphics, groups and
 * masks that nobody would think of listing.
 */
using SkiaSharp;

namespace Zorvane.Engine.Tests;

/// <summary>Tests redrawing the changed parts of a picture.</summary>
public sealed class ChangedPartsTests : DrawingTest
{
    /// <summary>
    /// The tolerated difference in colour levels. Edges may be antialiased slightly differently at the border of a
    /// redrawn part.
    /// </summary>
    const int Smoothing = 24;

    /// <summary>
    /// Draws a disc that extends beyond its rectangle, and reports this only if <see cref="ReportsBounds"/> is set.
    /// </summary>
    sealed class Disc : Graphic
    {
        public bool ReportsBounds;

        /// <summary>
        /// The margin of 20 exceeds the overhang of the circle by 1, which leaves room for its
        /// smooth edge. For a width of 20, the radius is 29 around 10, so the disc reaches from -19
        /// to 39 and the bounds from -20 to 40.
        /// </summary>
        protected override SKRect? DrawingBounds =>
            ReportsBounds ? new(-20, -20, Rectangle.Size.X + 20, Rectangle.Size.Y + 20) : null;

        protected internal override void Draw(SKCanvas canvas, in DrawState state)
        {
            state.Paint.Color = Color.ToSkia();
            canvas.DrawCircle(Rectangle.Size.X / 2, Rectangle.Size.Y / 2, Rectangle.Size.X / 2 + 19, state.Paint);
        }
    }

    [Fact]
    public void A_small_change_redraws_only_a_small_area()
    {
        var image = Box(0, 0, 50, 50, Red);
        Settle();

        image.Color = Green;
        Host.Frame();
        // The box is 50 pixels wide, which leaves up to 10 for a margin around it.
        Assert.InRange(Drawing.RedrawnParts[0].Width, 50, 60);
        AssertSeen(Green, 0, 0);
    }

    [Fact]
    public void A_window_that_has_lost_its_content_is_redrawn_completely()
    {
        var image = Box(0, 0, 50, 50, Red);
        Settle();

        image.Color = Green;
        // This canvas discards what is drawn, which is enough because only the list of redrawn
        // parts is examined.
        using var window = new SKNoDrawCanvas(540, 960);
        Drawing.Draw(window, keepsContent: false);
        Assert.Equal(new(0, 0, 540, 960), Drawing.RedrawnParts[0]);
    }

    [Theory]
    [InlineData(2, 250)]   // large enough to be drawn in parallel
    [InlineData(9, 20)]    // so many parts that some are joined
    public void All_parts_that_change_in_the_same_frame_are_redrawn(int count, int height)
    {
        // Two bars are 480 apart and leave a gap of 230. Nine are 106 apart and leave gaps of 86.
        var distance = 960 / count;
        var bars = Enumerable.Range(0, count).Select(i => Box(0, 300 - i * distance, 540, height, Red)).ToArray();
        Settle();

        foreach (var bar in bars) bar.Color = Green;
        Host.Frame();
        // A single part would mean that distant bars were merged into one large area. Fewer parts
        // than bars are fine, since some may be joined.
        Assert.InRange(Drawing.RedrawnParts.Length, 2, count);
        Assert.Null(Host.FindOldPixels());
    }

    [Fact]
    public void A_mirrored_image_that_moves_leaves_no_trace_even_of_what_its_sprite_draws_beyond_its_edges()
    {
        var image = Box(-100, 0, 50, 50, Color.White);
        image.Sprite = Sprite.Draw(50, 50, static canvas => canvas.Clear(SKColors.Red), bleed: 20);
        // The negative scale swaps the left and right edges, so the area to redraw must be right
        // for swapped edges as well as for the bleed.
        image.Rectangle.LocalScale = new(-1, 1, 1);
        Settle();

        image.Rectangle.AnchoredPosition = new(100, 0);
        Host.Frame();
        Assert.Null(Host.FindOldPixels());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Random_changes_leave_no_stale_pixels(int seed)
    {
        // The seed makes a failure repeatable. The scene and all changes draw from this one
        // generator, so an additional call anywhere alters everything that follows it.
        var random = new Random(seed);
        string[] kinds =
        [
            "colour", "place", "rotation", "object on or off", "graphic on or off", "order",
            "fade", "size", "mask on or off",
        ];

        var groups = new List<SceneObject> { Canvas };
        for (var i = 0; i < 6; i++) groups.Add(AddGroup(i));

        var graphics = new List<Graphic>();
        for (var i = 0; i < 40; i++)
        {
            var parent = groups[random.Next(groups.Count)];
            graphics.Add(AddGraphic(i, parent));
        }
        Settle();

        // Changes are never undone, so they pile up into unusual combinations. Checking after each
        // frame lets the message name the change that left old pixels.
        for (var i = 0; i < 300; i++)
        {
            var graphic = graphics[random.Next(graphics.Count)];
            // Change relies on the CanvasGroup and the mask that AddGroup gives to each of its
            // groups.
            var group = groups[random.Next(1, groups.Count)];   // any but the canvas
            var kind = kinds[random.Next(kinds.Length)];
            Change(kind, graphic, group);
            Host.Frame();

            var oldPixels = Host.FindOldPixels();
            var isRedrawn = oldPixels is null or { MaxDifference: <= Smoothing };
            Assert.True(isRedrawn, $"Change {i} ({kind}) left {oldPixels}");
        }

        SceneObject AddGroup(int index)
        {
            var group = Box(RandomOffset(200), RandomOffset(300), 150, 150, Blue with { A = 0.3f }).Object;
            group.Add<CanvasGroup>();
            // Six groups make two of each kind. Whatever is added here must be found by
            // Get<Mask>(), or switching the mask on or off would fail.
            switch (index % 3)
            {
                case 0: group.Add<RectMask>(); break;
                case 1: group.Add<GroupFadeLayer>(); break;
                case 2: group.Add<ShapeMask>(); break;
            }
            return group;
        }

        Graphic AddGraphic(int index, SceneObject parent)
        {
            switch (index % 4)
            {
                case 0:
                    var label = Place<TextLabel>(RandomOffset(100), RandomOffset(100), 90, 30, parent);
                    label.Text = $"Word {index}";
                    // Labels have the indices 0, 4, 8 and so on, so their outline widths run
                    // through 0, 1 and 2.
                    label.OutlineWidth = index % 3;
                    return label;
                case 1:
                    var disc = Place<Disc>(RandomOffset(200), RandomOffset(300), 20, 20, parent);
                    // Discs have the indices 1, 5, 9 and so on, so the first two keep their bounds
                    // to themselves and the other eight report them.
                    disc.ReportsBounds = index > 5;
                    return disc;
                default:
                    return Box(RandomOffset(100), RandomOffset(100), 40, 40, Red, parent);
            }
        }

        void Change(string kind, Graphic graphic, SceneObject group)
        {
            switch (kind)
            {
                case "colour": graphic.Color = RandomColor(); break;
                case "place": graphic.Rectangle.AnchoredPosition = new(RandomOffset(150), RandomOffset(150)); break;
                case "rotation": graphic.Rectangle.RotationZ = RandomOffset(90); break;
                case "object on or off": graphic.Object.SetActive(!graphic.Object.ActiveSelf); break;
                case "graphic on or off": graphic.Enabled = !graphic.Enabled; break;
                case "order": graphic.Object.MoveLast(); break;
                // Yields 0, 0.5 or 1, so groups also become fully invisible and fully opaque.
                case "fade": group.Get<CanvasGroup>()!.Alpha = random.Next(3) / 2f; break;
                case "size": group.Rectangle.SizeDelta = new(100 + RandomOffset(50), 100 + RandomOffset(50)); break;
                case "mask on or off": group.Get<Mask>()!.Enabled = !group.Get<Mask>()!.Enabled; break;
            }
        }

        Color RandomColor() => new(random.NextSingle(), random.NextSingle(), random.NextSingle(), random.NextSingle());

        // Adds 0 or 0.5 to a whole number, so that about half of the positions lie between pixels.
        // A maximum of 100 gives values from -100 to 99.5.
        float RandomOffset(int max) => random.Next(-max, max) + random.Next(2) / 2f;
    }
}
