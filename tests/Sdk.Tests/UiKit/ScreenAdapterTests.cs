/*
 * Tests how the interface adapts to screen size, pixel density, notches and banners. `Cover` and
 * `Resize` change the simulated screen and then let 0.4 seconds pass, in which `ScreenManager`
 * notices the change and the components adjust. The tests then compare edges, sizes, scales or
 * anchors with values worked out from the screen. Several repeat a change or undo it, because
 * adjustments must start from the original layout and not pile up.
 */
using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests.UiKit;

public sealed class ScreenAdapterTests : PageTest
{
    /// <summary>
    /// Makes the SDK report big banners, for the test that needs the larger padding.
    /// </summary>
    sealed class BigBanners : AdManager
    {
        public override BannerType GetBannerType() => BannerType.BigBanner;
    }

    readonly ScreenManager screen;
    int changes;

    public ScreenAdapterTests()
    {
        screen = Canvas.Add<ScreenManager>();
        // Runs a frame before subscribing, so a report made at startup would not be counted in
        // `changes`.
        Host.Frame();
        screen.ScreenChanged += () => changes++;
    }

    /// <summary>
    /// Takes the covered heights at the top and bottom edges in pixels. Both are replaced, so
    /// `Cover(0, 20)` also removes an earlier notch.
    /// </summary>
    void Cover(int top, int bottom = 0)
    {
        Screen.Covered = (top, bottom);
        Host.Run(0.4);
    }

    /// <summary>
    /// The host and the screen keep separate sizes, so both are set to the same one.
    /// </summary>
    void Resize(int width, int height, float dpi = 160)
    {
        Host.Resize(width, height);
        Screen.Resize(width, height, dpi);
        Host.Run(0.4);
    }

    [Fact]
    public void Each_screen_change_is_reported_once_even_if_a_listener_fails()
    {
        // Stays attached for all three changes. The counter must keep rising by one each time,
        // although this listener throws each time.
        screen.ScreenChanged += static () => throw new InvalidOperationException("deaf");

        Host.Run(1);
        Assert.Equal(0, changes);

        Resize(540, 1170);
        Assert.Equal(1, changes);

        Cover(top: 40);
        Assert.Equal(2, changes);
        Assert.Equal(40, screen.GetTopSafeAreaOffset());

        // The size is the same as before; a different density alone counts as a change.
        Resize(540, 1170, dpi: 240);
        Assert.Equal(3, changes);
    }

    /// <summary>
    /// The column has a padding of 10, which gives the header a layout group for the mode that
    /// alters its top padding. The fractional value reveals whether a mode works in whole units.
    /// </summary>
    IPhoneXCheck AddHeader(IPhoneXCheck.Mode mode)
    {
        Canvas.With(Box("Header").AsColumn(around: 10).Size(400, 100).Add(out IPhoneXCheck header));
        header.mode = mode;
        header.padding = -30.7f;
        Host.Frame();
        return header;
    }

    [Theory]
    [InlineData(IPhoneXCheck.Mode.Position, -30.7f)]
    [InlineData(IPhoneXCheck.Mode.TopPadding, -30.7f)]
    [InlineData(IPhoneXCheck.Mode.BottomPadding, -30.7f)]
    [InlineData(IPhoneXCheck.Mode.Height, -30.7f)]
    [InlineData(IPhoneXCheck.Mode.Width, -30.7f)]
    [InlineData(IPhoneXCheck.Mode.PreferredHeight, -30.7f)]
    [InlineData(IPhoneXCheck.Mode.LayoutGroupTopPadding, -30)]   // whole units only
    public void A_notch_shifts_an_element_only_once_and_only_while_present(IPhoneXCheck.Mode mode, float shift)
    {
        var header = AddHeader(mode);
        var before = AdjustedValue();

        Cover(top: 40);
        Assert.Equal(before + shift, AdjustedValue(), 0.01f);

        // The shift is a fixed amount, independent of the height of the notch, and calling the
        // handler once more must not add it again.
        Cover(top: 50);
        header.CanvasChangedHandler();
        Assert.Equal(before + shift, AdjustedValue(), 0.01f);

        // A covered area at the bottom alone does not count as a notch, so the original value
        // returns.
        Cover(top: 0, bottom: 20);
        Assert.Equal(before, AdjustedValue(), 0.001f);

        // Reads the property that the mode is expected to change. The last case serves
        // `LayoutGroupTopPadding`.
        float AdjustedValue() => mode switch
        {
            IPhoneXCheck.Mode.Position => header.Rectangle.AnchoredPosition.Y,
            IPhoneXCheck.Mode.TopPadding => header.Rectangle.OffsetMax.Y,
            IPhoneXCheck.Mode.BottomPadding => header.Rectangle.OffsetMin.Y,
            IPhoneXCheck.Mode.Height => header.Rectangle.SizeDelta.Y,
            IPhoneXCheck.Mode.Width => header.Rectangle.SizeDelta.X,
            IPhoneXCheck.Mode.PreferredHeight => header.Get<LayoutElement>()!.PreferredHeight,
            _ => header.Get<LayoutGroup>()!.Padding.Top,
        };
    }

    [Fact]
    public void A_notch_changes_only_the_chosen_edge_or_dimension()
    {
        var top = AddHeader(IPhoneXCheck.Mode.TopPadding).Rectangle;
        var bottom = AddHeader(IPhoneXCheck.Mode.BottomPadding).Rectangle;
        // Each is the edge opposite to the one its header adjusts, recorded before the notch
        // appears.
        var (lowerEdge, upperEdge) = (top.OffsetMin.Y, bottom.OffsetMax.Y);
        var height = AddHeader(IPhoneXCheck.Mode.Height).Rectangle;
        var width = AddHeader(IPhoneXCheck.Mode.Width).Rectangle;

        Cover(top: 40);
        Assert.Equal(lowerEdge, top.OffsetMin.Y, 0.001f);
        Assert.Equal(upperEdge, bottom.OffsetMax.Y, 0.001f);
        Assert.Equal(400, height.Size.X);
        Assert.Equal(100, width.Size.Y);
    }

    /// <summary>
    /// Heights are in density-independent pixels, each of which is 3 canvas units long at 240 dpi. The screen is 360 of
    /// them wide.
    /// </summary>
    [Theory]
    [InlineData(false, false, 50)]
    [InlineData(true, false, 56.25f)]   // 360 / 320 of the normal height
    [InlineData(true, true, 90)]
    public void An_element_leaves_room_for_the_banner(bool isAdaptive, bool isBig, float bannerHeight)
    {
        if (isBig) SDK.Ads = new BigBanners();
        Canvas.With(Box("Page").Fill().Add(out UIPaddingInPixels padding));
        padding.smallBannerPadding = 50;
        padding.bigBannerPadding = 90;
        padding.adjustForAdaptiveBanners = isAdaptive;

        Resize(540, 1170, dpi: 240);
        // Returns to the earlier height, so the padding is calculated twice. The expected value
        // contains it once, for example -3 * 56.25 = -168.75 for the adaptive banner.
        Resize(540, 960, dpi: 240);
        Assert.Equal(-3 * bannerHeight, padding.Rectangle.OffsetMax.Y, 2);
        Assert.Equal(0, padding.Rectangle.OffsetMin.Y, 2);
    }

    [Fact]
    public void Tablets_have_separate_canvas_sizes_for_portrait_and_landscape()
    {
        // A screen of 540 x 960 pixels at 160 dpi has a diagonal of about 6.9 inches, so this
        // limit makes it a tablet.
        screen.minWidescreenDiagonalInInches = 6;
        var scaler = Canvas.Add<FlipCanvasScaler>();
        Host.Run(0.4);
        Assert.Equal(scaler.tabletPortraitReferenceResolution.X, Canvas.Rectangle.Size.X);

        Canvas.Get<CanvasScaler>()!.MaxAspect = 2;
        // The diagonal is 1200 pixels or 7.5 inches, still a tablet, but now wider than high.
        Resize(960, 720);
        Assert.Equal(scaler.tabletLandscapeReferenceResolution.X, Canvas.Rectangle.Size.X);

        Resize(540, 720);   // 5.6 inches at 160 dpi
        Assert.Equal(scaler.phoneReferenceResolution.X, Canvas.Rectangle.Size.X);
    }

    [Fact]
    public void A_panel_fills_the_safe_area()
    {
        Canvas.With(Box("Panel").Fill().Add(out SafeAreaChecker panel));
        Assert.Equal(Vector2.Zero, panel.Rectangle.AnchorMin);
        Assert.Equal(Vector2.One, panel.Rectangle.AnchorMax);

        // Anchors are fractions measured from the bottom: 48 / 960 = 0.05 for the lower edge and 1
        // - 96 / 960 = 0.9 for the upper.
        Cover(top: 96, bottom: 48);   // of 960 pixels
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

        // If every showing adjusted the previous result, the third would end with a scale of 0.125
        // and a position of 10 + 3 * 40 = 130.
        for (var i = 0; i < 3; i++)
        {
            aligner.Object.SetActive(true);
            Host.Frame();
            Assert.Equal(0.5f, aligner.popup.LocalScale.X);
            Assert.Equal(10 + 40, aligner.popup.AnchoredPosition.Y);
            aligner.Object.SetActive(false);
        }

        aligner.Object.SetActive(true);
        // The popup stays visible during this change, so the original layout has to be restored
        // without showing it again.
        Resize(540, 1170);   // has room for its normal size and position
        Assert.Equal(1, aligner.popup.LocalScale.X);
        Assert.Equal(10, aligner.popup.AnchoredPosition.Y);
    }

    /// <summary>
    /// A scale of 0.75 for 1500 means that 2000 units are needed for full size. More room does not
    /// enlarge the popup, and a height of 0 must not shrink it to nothing.
    /// </summary>
    [Theory]
    [InlineData(1500, 0.75f)]
    [InlineData(2100, 1)]
    [InlineData(0, 1)]   // not laid out yet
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
        // Two of the five rows are hidden, which leaves 3 * 120 = 360 units for the list and 200 +
        // 360 = 560 for the popup.
        rows.Children[1].SetActive(false);
        rows.Children[3].SetActive(false);

        // `Add` has to come before `Get`, which stores the rectangle in a field of the component
        // that `Add` has just created.
        var popup = Box("Popup").Add(out PopupContentFlexibility flexible).Get(out flexible.resizeableRect).With(rows);
        flexible.layoutGroupExtended = list;
        flexible.resizeableRectBaseHeight = 200;

        Canvas.With(popup);
        Host.Frames(3);
        Assert.Equal(3 * 120, rows.Rectangle.Size.Y);
        Assert.Equal(200 + 3 * 120, popup.Rectangle.Size.Y);
    }

    [Fact]
    public void Grid_cells_share_the_width_and_keep_their_aspect_ratio()
    {
        // The width is 0 at first, and the cells must then keep their given size instead of
        // collapsing.
        var grid = Box("Grid").AsGrid(4, 100, 50, spacing: 0).Size(0, 300).Add(out GridLayoutGroupCellScaler _);
        Canvas.With(grid);
        Host.Frame();
        Assert.Equal(new(100, 50), grid.Get<GridGroup>()!.CellSize);

        // Set before the screen changes, so that the scaler finds the new width when it
        // recalculates: 800 / 4 = 200 per cell, and half of that for the height, as in 100 x 50.
        grid.Size(800, 300);
        Resize(540, 1170);
        Assert.Equal(new(200, 100), grid.Get<GridGroup>()!.CellSize);
    }
}
