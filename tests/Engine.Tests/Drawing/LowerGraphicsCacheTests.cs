/*
 * Builds a page whose graphics lie in a fade layer, with a translucent shade above them, and
 * checks what happens below while only the shade changes. One test counts draw calls to show that
 * the lower graphics are reused. The other first lets several frames darken the shade, then
 * changes something in the scene and darkens it again, looking for old pixels after each frame.
 */
using SkiaSharp;

namespace Zorvane.Engine.Tests;

/// <summary>
/// Tests that graphics below a darkening shade are cached, and that their changes still show immediately.
/// </summary>
public sealed class LowerGraphicsCacheTests : DrawingTest
{
    sealed class CountingGraphic : Graphic
    {
        public int DrawCount;

        protected override SKRect? DrawingBounds => new(0, 0, 100, 100);

        protected internal override void Draw(SKCanvas canvas, in DrawState state) => DrawCount++;
    }

    readonly SceneObject page;
    readonly CanvasGroup group;
    readonly CountingGraphic countingGraphic;
    readonly Image below;
    readonly Image shade;

    public LowerGraphicsCacheTests()
    {
        page = new("Page", Canvas);
        page.Rectangle.SizeDelta = new(540, 960);
        group = page.Add<CanvasGroup>();
        page.Add<GroupFadeLayer>();

        countingGraphic = Place<CountingGraphic>(0, 0, 100, 100, page);
        below = Box(100, 0, 50, 50, Green, page);

        // It is added to the canvas after the page, so it is drawn above it.
        shade = Box(0, 0, 540, 960, Color.Black with { A = 0.1f });
        shade.RepeatsInMargins = true;
    }

    /// <summary>Darkens the shade in every frame, which must not leave any old pixels.</summary>
    void Darken(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            // Two runs of four frames take the alpha from 0.1 to 0.3 and then to 0.5, so it stays
            // below 1 and each step is a visible change.
            shade.Color = shade.Color with { A = shade.Color.A + 0.05f };
            Assert.True(FrameDraws());
            Assert.Null(Host.FindOldPixels());
        }
    }

    [Theory]
    [InlineData(540)]
    [InlineData(1200)]
    public void Unchanged_graphics_below_a_shade_are_drawn_once(int windowWidth)
    {
        Host.Resize(windowWidth, 960);
        Settle();

        countingGraphic.DrawCount = 0;
        for (var i = 0; i < 5; i++)
        {
            shade.Color = shade.Color with { A = 0.5f + 0.05f * i };
            Host.Frame();
        }
        // Five frames with five different shades, but one draw: the later four reuse what the
        // first one drew.
        Assert.Equal(1, countingGraphic.DrawCount);
    }

    [Theory]
    [InlineData("colour")]
    [InlineData("move")]
    [InlineData("new one")]
    [InlineData("destroy")]
    [InlineData("destroy while the shade is unchanged")]
    [InlineData("order")]
    [InlineData("fade")]
    [InlineData("mask")]
    [InlineData("background")]
    [InlineData("window")]
    public void Changes_below_a_shade_show_immediately(string change)
    {
        Settle();
        Darken(4);

        switch (change)
        {
            case "colour": below.Color = Red; break;
            case "move": below.Rectangle.AnchoredPosition = new(0, 30); break;
            case "new one": Box(120, 20, 50, 50, Blue, page); break;
            case "destroy": below.Object.Destroy(); break;
            case "destroy while the shade is unchanged":
                below.Object.Destroy();
                Host.Frame();
                Assert.Null(Host.FindOldPixels());
                break;
            // Puts the page above the shade, so its graphics are no longer below it.
            case "order": page.MoveLast(); break;
            case "fade": group.Alpha = 0.5f; break;
            case "mask": page.Add<RectMask>().Rectangle.SizeDelta = new(220, 960); break;
            case "background": Drawing.Background = Blue; break;
            case "window": Host.Resize(1200, 700); break;
        }
        Darken(4);
    }
}
