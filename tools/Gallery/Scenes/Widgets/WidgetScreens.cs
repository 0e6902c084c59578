/*
 * Builds one page whose parts react to the shape of the screen and to a covered strip at its top,
 * so that a script can compare devices by resizing the picture. The layout components do the
 * adapting; the scene only gives them their targets and sizes. Device switches the covered strip
 * on and off through the static Screen.Covered, which is shared by everything that reads it.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>The same page on several devices.</summary>
static class WidgetScreens
{
    [Demo("widget/screens", Script = """
        picture phone; click Notch; wait 0.4; picture notch; size 540 1170; wait 0.4; picture long-notch; click Notch
        size 720 960; wait 0.4; picture tablet; size 540 960; wait 0.4; picture phone-again
        """)]
    static SceneObject Screens()
    {
        var page = Page("Devices").Add(out ScreenManager _).Add(out Device device);

        // Starts hidden and is handed to the notch check below as its spacer.
        var notch = Box("Cutout").Size(1080, 80).Pin(Align.Top).Add(out Image cutout).Hidden();
        cutout.Color = Ink;

        var header = Card("Header").Height(140).Pin(Align.Top, 0, 48).FillWidth(48)
            .With(Title("Below the notch").Pin(Align.Center));
        var safeArea = Box("Safe").Fill().Add(out SafeAreaChecker _).With(header);

        // The cells start at 100 by 100, far too small for eight of them to fill 984 by 500, so
        // larger cells in a picture are the work of the scaler.
        var grid = Box("Grid").Pin(Align.Center, 0, 120)
            .AsGrid(4, 100, 100, spacing: 0)
            .Size(984, 500)
            .Add(out GridLayoutGroupCellScaler _);
        for (var month = 1; month <= 8; month++) grid.With(Art(Tiles.Gem(month)));

        var shortScreen = Text("A short screen");
        var longScreen = Text("A long screen");
        var notchButton = MainButton("Notch").OnClick(device, static d => d.Switch());
        var column = Column(shortScreen, longScreen, notchButton).Pin(Align.Center, 0, -300)
            .Add(out IPhoneXCheckExtended shift);
        shift.padding = -60;

        var footer = Card("Footer").Height(140).Pin(Align.Bottom, 0, 48).FillWidth(48)
            .With(Title("Above the banner").Pin(Align.Center));
        // The footer is pinned to the bottom of this area and the banner to the page, so padding
        // at the area's bottom lifts the footer but not the banner.
        var freeArea = Box("Free").Fill().Add(out UIPaddingInPixels padding).With(footer);
        padding.smallBannerPadding = 60;
        padding.mode = UIPaddingInPixels.Mode.BottomPadding;

        var banner = Box("Banner").Size(1080, 100).Pin(Align.Bottom).Add(out Image strip)
            .With(Text("Banner").Pin(Align.Center));
        strip.Color = Hollow;

        page.With(notch, safeArea, grid, column, freeArea, banner)
            .Add(out iPhoneNotchCheck check)
            .Add(out RatioUILayoutSwitcher ratio)
            .Add(out RatioUIPopupAligner aligner);
        check.notchSpacer = notch;
        // One of the two labels belongs to each answer, so a picture tells which layout was
        // chosen.
        ratio.shortRatioLayout = new() { { Bool.True, shortScreen }, { Bool.False, longScreen } };
        aligner.popup = grid.Rectangle;
        aligner.scaleFactor = 0.85f;
        aligner.movePosition = new(0, 24);
        return page;
    }

    sealed class Device : Component
    {
        /// <summary>
        /// The current value decides the next one, so clicks alternate, and a script needs a second
        /// click to uncover the top again.
        /// </summary>
        public void Switch() => Screen.Covered = Screen.Covered.Top > 0 ? default : (40, 0);
    }
}
