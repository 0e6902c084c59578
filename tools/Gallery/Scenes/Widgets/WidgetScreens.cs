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
        var page = Page("Devices").Add(out ScreenManager _).Add(out Device device).With(
            Box("Cutout").Size(1080, 80).Pin(Align.Top).Add(out Image cutout).Hidden().Get(out SceneObject notch),
            Box("Safe").Fill().Add(out SafeAreaChecker _).With(
                Card("Header").Height(140).Pin(Align.Top, 0, 48).FillWidth(48).With(Title("Below the notch").Pin(Align.Center))),
            Box("Grid").Pin(Align.Center, 0, 120).AsGrid(4, 100, 100, spacing: 0).Size(984, 500).Add(out GridLayoutGroupCellScaler _)
                .Get(out Rectangle grid).With([.. Enumerable.Range(1, 8).Select(static month => Art(Tiles.Gem(month)))]),
            Column(
                Text("A short screen").Get(out SceneObject shortOne), Text("A long screen").Get(out SceneObject longOne),
                MainButton("Notch").OnClick(device, static d => d.Switch())).Pin(Align.Center, 0, -300).Add(out IPhoneXCheckExtended shift),
            Box("Free").Fill().Add(out UIPaddingInPixels padding).With(
                Card("Footer").Height(140).Pin(Align.Bottom, 0, 48).FillWidth(48).With(Title("Above the banner").Pin(Align.Center))),
            Box("Banner").Size(1080, 100).Pin(Align.Bottom).Add(out Image banner).With(Text("Banner").Pin(Align.Center)))
            .Add(out iPhoneNotchCheck check).Add(out RatioUILayoutSwitcher ratio).Add(out RatioUIPopupAligner aligner);
        cutout.Color = Ink;
        banner.Color = Hollow;
        check.notchSpacer = notch;
        shift.padding = -60;
        aligner.popup = grid;
        aligner.scaleFactor = 0.85f;
        aligner.movePosition = new(0, 24);
        padding.smallBannerPadding = 60;
        padding.mode = UIPaddingInPixels.Mode.BottomPadding;
        ratio.shortRatioLayout = new() { { Bool.True, shortOne }, { Bool.False, longOne } };
        return page;
    }

    sealed class Device : Component
    {
        public void Switch() => Screen.Covered = Screen.Covered.Top > 0 ? default : (40, 0);
    }
}
