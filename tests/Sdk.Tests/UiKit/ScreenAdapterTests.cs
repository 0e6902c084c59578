using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests.UiKit;

public sealed class ScreenAdapterTests : PageTest
{
    sealed class BigBanners : AdManager
    {
        public override BannerType GetBannerType() => BannerType.BigBanner;
    }

    readonly ScreenManager screen;
    int changes;

    public ScreenAdapterTests()
    {
        screen = Canvas.Add<ScreenManager>();
        Host.Frame();
        screen.ScreenChanged += () => changes++;
    }

    void Cover(int top, int bottom = 0)
    {
        Screen.Covered = (top, bottom);
        Host.Run(0.4);
    }

    void Resize(int width, int height, float dpi = 160)
    {
        Host.Resize(width, height);
        Screen.Resize(width, height, dpi);
        Host.Run(0.4);
    }

    [Fact]
    public void Each_screen_change_is_reported_once_even_if_a_listener_fails()
    {
        screen.ScreenChanged += static () => throw new InvalidOperationException("deaf");

        Host.Run(1);
        Assert.Equal(0, changes);

        Resize(540, 1170);
        Assert.Equal(1, changes);

        Cover(40);
        Assert.Equal((2, 40), (changes, screen.GetTopSafeAreaOffset()));

        Resize(540, 1170, dpi: 240);
        Assert.Equal(3, changes);
    }

    [Theory]
    [InlineData(IPhoneXCheck.Mode.Position)]
    [InlineData(IPhoneXCheck.Mode.TopPadding)]
    [InlineData(IPhoneXCheck.Mode.BottomPadding)]
    [InlineData(IPhoneXCheck.Mode.Height)]
    [InlineData(IPhoneXCheck.Mode.Width)]
    [InlineData(IPhoneXCheck.Mode.PreferredHeight)]
    [InlineData(IPhoneXCheck.Mode.LayoutGroupTopPadding)]
    public void A_notch_shifts_an_element_only_once_and_only_while_present(IPhoneXCheck.Mode mode)
    {
        Canvas.With(Box("Header").AsColumn(around: 10).Size(400, 100).Add(out IPhoneXCheck check));
        check.mode = mode;
        check.padding = -30.7f;
        Host.Frame();
        var before = State();

        Cover(40);
        var shifted = State();
        var shift = shifted.Zip(before, static (a, b) => a - b).Sum();
        var hasWholePixels = mode is IPhoneXCheck.Mode.LayoutGroupTopPadding;
        Assert.Equal(hasWholePixels ? -30 : -30.7f, shift, 2);

        Cover(50);
        check.CanvasChangedHandler();
        Assert.Equal(shifted, State());

        Cover(0, bottom: 20);
        Assert.Equal(before, State().Select(static v => MathF.Round(v, 3)));

        float[] State()
        {
            var r = check.Rectangle;
            var element = check.Get<LayoutElement>()!;
            var group = check.Get<LayoutGroup>()!;

            // Each mode must change only one value in its list, because the test adds up all differences.
            return mode switch
            {
                IPhoneXCheck.Mode.Position => [r.AnchoredPosition.Y],
                IPhoneXCheck.Mode.Height or IPhoneXCheck.Mode.Width => [r.SizeDelta.X, r.SizeDelta.Y],
                _ => [r.OffsetMin.Y, r.OffsetMax.Y, element.PreferredHeight, group.Padding.Top],
            };
        }
    }

    [Theory]
    [InlineData(false, false, 150)]
    [InlineData(true, false, 168.75f)]
    [InlineData(true, true, 270)]
    public void An_element_leaves_room_for_the_banner(bool adaptive, bool big, float expected)
    {
        if (big) SDK.Ads = new BigBanners();
        Canvas.With(Box("Page").Fill().Add(out UIPaddingInPixels padding));
        padding.smallBannerPadding = 50;
        padding.bigBannerPadding = 90;
        padding.adjustForAdaptiveBanners = adaptive;

        Resize(540, 1170, dpi: 240);
        Resize(540, 960, dpi: 240);
        Assert.Equal(-expected, padding.Rectangle.OffsetMax.Y, 2);
        Assert.Equal(0, padding.Rectangle.OffsetMin.Y, 2);
    }

    [Fact]
    public void Tablets_have_separate_canvas_sizes_for_portrait_and_landscape()
    {
        screen.minWidescreenDiagonalInInches = 6;
        var scaler = Canvas.Add<FlipCanvasScaler>();
        Host.Run(0.4);
        Assert.Equal(scaler.tabletPortraitReferenceResolution.X, Canvas.Rectangle.Size.X);

        Canvas.Get<CanvasScaler>()!.MaxAspect = 2;
        screen.minWidescreenDiagonalInInches = 6;
        Resize(960, 720);
        Assert.Equal(scaler.tabletLandscapeReferenceResolution.X, Canvas.Rectangle.Size.X);

        Resize(540, 720);
        Assert.Equal(scaler.phoneReferenceResolution.X, Canvas.Rectangle.Size.X);
    }

    [Fact]
    public void A_panel_fills_the_safe_area()
    {
        Canvas.With(Box("Panel").Fill().Add(out SafeAreaChecker panel));
        Assert.Equal((Vector2.Zero, Vector2.One), (panel.Rectangle.AnchorMin, panel.Rectangle.AnchorMax));

        Cover(96, bottom: 48);
        Assert.Equal(new(0, 0.05f), panel.Rectangle.AnchorMin);
        Assert.Equal(new(1, 0.9f), panel.Rectangle.AnchorMax);
    }

    [Fact]
    public void A_popup_shown_again_is_not_scaled_and_moved_twice()
    {
        Canvas.With(Box("Popup").Hidden().Add(out RatioUIPopupAligner aligner).With(
            Box("Panel").Size(800, 900).Pin(Align.Center, 0, 10).Get(out aligner.popup)));
        aligner.scaleFactor = 0.5f;
        aligner.movePosition = new(0, 40);

        for (var i = 0; i < 3; i++)
        {
            aligner.Object.SetActive(true);
            Host.Frame();
            Assert.Equal((0.5f, 50), (aligner.popup.LocalScale.X, aligner.popup.AnchoredPosition.Y));
            aligner.Object.SetActive(false);
        }

        aligner.Object.SetActive(true);
        Resize(540, 1170);
        Assert.Equal((1, 10), (aligner.popup.LocalScale.X, aligner.popup.AnchoredPosition.Y));
    }

    [Theory]
    [InlineData(1500, 0.75f)]
    [InlineData(2100, 1)]
    [InlineData(0, 1)]
    public void A_popup_is_scaled_down_to_fit_its_bounds(float room, float scale)
    {
        var popup = Box("Popup").Add(out PopupScaler scaler).With(
            Box("Room").Size(800, room).Get(out scaler.popupContainerBounds),
            Box("Panel").Get(out scaler.popupRoot));
        Canvas.With(popup);
        Assert.Equal(new(scale, scale, 1), scaler.popupRoot.LocalScale);
    }

    [Fact]
    public void The_height_of_a_popup_depends_on_its_visible_rows()
    {
        var rows = Box("Rows").Size(600, 0).Add(out VerticalLayoutGroupExtended list);
        for (var i = 0; i < 5; i++) rows.With(Box("Row").Size(600, 120));
        rows.Children[1].SetActive(false);
        rows.Children[3].SetActive(false);

        var popup = Box("Popup").Add(out PopupContentFlexibility flexible).Get(out flexible.resizeableRect).With(rows);
        flexible.layoutGroupExtended = list;
        flexible.resizeableRectBaseHeight = 200;

        Canvas.With(popup);
        Host.Frames(3);
        Assert.Equal((360, 560), (rows.Rectangle.Size.Y, popup.Rectangle.Size.Y));
    }

    [Fact]
    public void Grid_cells_share_the_width_and_keep_their_aspect_ratio()
    {
        var grid = Box("Grid").AsGrid(4, 100, 50, spacing: 0).Size(0, 300).Add(out GridLayoutGroupCellScaler _);
        Canvas.With(grid);
        Host.Frame();
        Assert.Equal(new(100, 50), grid.Get<GridGroup>()!.CellSize);

        grid.Size(800, 300);
        Resize(540, 1170);
        Assert.Equal(new(200, 100), grid.Get<GridGroup>()!.CellSize);
    }
}
