namespace Zorvane.Scripts;

public static partial class Look
{
    static readonly Clip tabPressed = new Clip("Pressed", 0.05f).Scale("Icon", new ClipKey(0.05f, 0.88f));
    static readonly Clip tabReleased = new Clip("Normal", 0.16f).Scale("Icon", new ClipKey(0.16f, 1));

    /// <summary>The tab bar at the bottom of the screen, which leads to the main screens.</summary>
    public static SceneObject TabBar(params ReadOnlySpan<SceneObject> tabs)
    {
        var bar = Box("TabBar").Height(180).Pin(Align.Bottom).FillWidth();
        bar.AsRow(spacing: 0, stretch: true).Add(out Image paper);
        paper.Color = Paper;
        paper.RepeatsInMargins = true;
        return bar.With(tabs);
    }

    /// <summary>A tab of <see cref="TabBar"/>.</summary>
    public static SceneObject Tab(Sprite icon, string text)
    {
        var tab = Box(text).Size(120, 180).Grow();
        tab.Add(out Image area).Add(out ButtonAnimation motion).Add(out TabFace face);
        area.Color = Color.Clear;
        motion.activeStateAnimation = tabPressed;
        motion.normalStateAnimation = tabReleased;

        var pill = SlicedImage("Chosen", Strip(84, TintColors)).Size(140, 84).Pin(Align.Top, 0, 22).Get(out face.Pill);
        var sign = Icons.OnButton(icon).Pin(Align.Top, 0, 34).Get(out face.Icon);
        var label = Text(text, Small).Pin(Align.Bottom, 0, 24).Get(out face.Label);
        return tab.With(pill, sign, label).WithSound(Sounds.Button);
    }

    /// <summary>
    /// A small tab bar that switches between the pages of a screen. It can be placed on any background.
    /// </summary>
    public static SceneObject PageTabs(params ReadOnlySpan<SceneObject> tabs) =>
        Plate("PageTabs", 108, Paper, sidePadding: 12, shadow: 9)
            .AsRow(spacing: 6)
            .Padded(left: 12, right: 12, top: 0, bottom: 0)
            .With(tabs);

    /// <summary>A tab of <see cref="PageTabs"/>.</summary>
    public static SceneObject PageTab(Sprite icon, string text)
    {
        var tab = Box(text).Size(252, 84).Add(out Image area).Add(out Button _).Add(out TabFace face);
        area.Color = Color.Clear;

        var pill = SlicedImage("Chosen", Strip(84, TintColors)).Fill().Get(out face.Pill);
        var sign = Art(icon, "Icon").Size(48, 48).Get(out face.Icon);
        var label = Text(text).Get(out face.Label);
        var row = Row(sign, label).AsRow(spacing: 12).Pin(Align.Center);
        return tab.With(pill, row).WithSound(Sounds.Button);
    }
}
