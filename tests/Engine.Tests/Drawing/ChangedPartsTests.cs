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

        protected override SKRect? DrawingBounds => ReportsBounds ? new(-20, -20, Rectangle.Size.X + 20, Rectangle.Size.Y + 20) : null;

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
        Assert.InRange(Drawing.ChangedAreas[0].Width, 50, 60);
        AssertSeen(Green, 0, 0);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Random_changes_leave_no_stale_pixels(int seed)
    {
        var random = new Random(seed);
        var groups = new List<SceneObject> { Canvas };
        for (var i = 0; i < 6; i++)
        {
            var group = Box(RandomOffset(200), RandomOffset(300), 150, 150, Blue with { A = 0.3f }).Object;
            group.Add<CanvasGroup>();
            if (i % 3 == 0) group.Add<RectMask>();
            if (i % 3 == 1) group.Add<GroupFadeLayer>();
            if (i % 3 == 2) group.Add<ShapeMask>();
            groups.Add(group);
        }
        var graphics = new List<Graphic>();
        for (var i = 0; i < 40; i++)
        {
            var parent = groups[random.Next(groups.Count)];
            Graphic graphic = (i % 4) switch
            {
                0 => Place<TextLabel>(RandomOffset(100), RandomOffset(100), 90, 30, parent),
                1 => Place<Disc>(RandomOffset(200), RandomOffset(300), 20, 20, parent),
                _ => Box(RandomOffset(100), RandomOffset(100), 40, 40, Red, parent),
            };
            if (graphic is TextLabel label)
            {
                label.Text = $"Word {i}";
                label.OutlineWidth = i % 3;
            }
            if (graphic is Disc disc) disc.ReportsBounds = i > 5;
            graphics.Add(graphic);
        }
        Settle();
        for (var i = 0; i < 300; i++)
        {
            var graphic = graphics[random.Next(graphics.Count)];
            var group = groups[random.Next(1, groups.Count)];
            var kind = random.Next(9);
            switch (kind)
            {
                case 0: graphic.Color = new(random.NextSingle(), random.NextSingle(), random.NextSingle(), random.NextSingle()); break;
                case 1: graphic.Rectangle.AnchoredPosition = new(RandomOffset(150), RandomOffset(150)); break;
                case 2: graphic.Rectangle.RotationZ = RandomOffset(90); break;
                case 3: graphic.Object.SetActive(!graphic.Object.ActiveSelf); break;
                case 4: graphic.Enabled = !graphic.Enabled; break;
                case 5: graphic.Object.MoveLast(); break;
                case 6: group.Get<CanvasGroup>()!.Alpha = random.Next(3) / 2f; break;
                case 7: group.Rectangle.SizeDelta = new(100 + RandomOffset(50), 100 + RandomOffset(50)); break;
                case 8: group.Get<Mask>()!.Enabled = !group.Get<Mask>()!.Enabled; break;
            }
            Host.Frame();
            Assert.True(
                Host.FindOldPixels() is null or { MaxDifference: <= Smoothing }, $"Change {i} of kind {kind} left {Host.FindOldPixels()}");
        }

        float RandomOffset(int max) => random.Next(-max, max) + random.Next(2) / 2f;
    }
}
