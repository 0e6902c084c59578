/*
 * Builds pages of buttons, switches, text entries and small signs from the shared Look helpers,
 * for scripts that press, drag and type into them. Each demo method puts its whole tree together
 * in one expression and returns the root. Controls whose state matters are caught on the way with
 * Get(out ...) and set afterwards, since the tree has to exist first. Line, Kind and Filled are
 * small builders for the patterns that repeat within a page.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>Controls and other small elements in the style of the game.</summary>
static class ControlScenes
{
    /// <summary>
    /// Names in the script, such as Play and Back, pick controls by object name. The pointer leaves
    /// Play while it is still held down, so the release at 540,1700 happens away from the button.
    /// </summary>
    [Demo("look/buttons", Script = """
        picture; move Play; press Play; wait 0.1; picture pressed; move 540,1700; wait 0.2; picture slid-off; release
        wait 0.2; click Back; wait 0.2; picture clicked
        """)]
    static SceneObject Buttons()
    {
        var page = Page("Buttons").With(Column(
            Row(MainButton("Play"), MainButton("100", Tiles.Coin), MainButton("Off").Get(out Button mainOff)),
            Row(QuietButton("Later"), QuietButton("Share", Icons.Share), QuietButton("Off").Get(out Button quietOff)),
            Row(
                RoundButton(Icons.Back),
                RoundButton(Icons.Menu),
                RoundButton(Icons.Restart),
                RoundButton(Icons.Close).Get(out Button roundOff)),
            Row(Kind(ButtonStyle.Leaf, "Leaf"), Kind(ButtonStyle.Quiet, "Quiet")),
            MainButton("Play 13", size: Large).Size(984, 142))
            .AsColumn(spacing: 60));

        // The three variables were assigned while the tree above was built, so they can be used
        // only from here on.
        mainOff.Interactable = false;
        quietOff.Interactable = false;
        roundOff.Interactable = false;
        return page;
    }

    /// <summary>
    /// The open list of languages is hovered and clicked at fixed coordinates. Adding a line to the
    /// card, or changing its spacing or its pin at 300, moves the list away from 760,1304.
    /// </summary>
    [Demo("look/switches", Script = """
        picture; click Sounds; wait 0.3; picture on; drag Handle 980,870; picture dragged
        click Name; type Zoe; wait 0.2; picture typing
        click Language; wait 0.3; picture open; move 760,1304; wait 0.1; picture hovered
        click 760,1304; wait 0.2; picture chosen
        """)]
    static SceneObject Switches()
    {
        var card = Card("Settings").Width(984).AsColumn(spacing: 30, around: 48, stretch: true).Pin(Align.Top, 0, 300);
        var page = Page("Switches").With(card.With(
            Title("Settings"),
            Line(Icons.Sound, "Sounds", Switch("Sounds")),
            Divider(),
            Line(Icons.Music, "Music", Switch("Music").Get(out Toggle music)),
            Divider(),
            Line(Icons.Haptics, "Vibration", Switch("Vibration").Get(out Toggle vibration)),
            Divider(),
            Line(Icons.Sound, "Volume", Slide("Volume").Get(out Slider volume)),
            Line(Icons.Heart, "Your name", Entry("Nobody yet", "Name").Width(480)),
            Line(Icons.Globe, "Language", Choice("English", "Deutsch", "Ελληνικά", "Українська").Named("Language"))));

        music.IsOn = true;
        volume.Value = 0.6f;
        vibration.Interactable = false;
        return page;
    }

    /// <summary>
    /// The letter in 12a5 is typed on purpose, to show what an integer field makes of it. The
    /// choice is pinned to the bottom edge, where its list has to open upwards.
    /// </summary>
    [Demo("look/entries", Script = """
        click Number; type 12a5; click Password; type secret
        click Lines; type First; key Return; type Second; picture typed
        click Choice; wait 0.2; picture upwards; key Down; key Return; wait 0.2; picture chosen
        """)]
    static SceneObject Entries()
    {
        var page = Page("Entries").With(
            Column(
                Entry("A number", "Number").Get(out TextField number),
                Entry("A password", "Password").Get(out TextField password),
                LongEntry("Some lines", "Lines", lines: 3)),
            Choice("Easy", "Normal", "Hard").Pin(Align.Bottom, 0, 96));
        number.Kind = ContentKind.Integer;
        password.Kind = ContentKind.Password;
        return page;
    }

    /// <summary>
    /// The six bars run from 0 % filled with 0 to 100 % filled with 1, in steps of 0.2. The wide
    /// bar is filled with 2 / 3f, about 0.67, which matches its label 12 / 18; without the f the
    /// division would give 0.
    /// </summary>
    [Demo("look/signs", Script = "wait 0.7; picture")]
    static SceneObject Signs() => Page("Signs").With(Column(
        Row(Badge("3"), Badge("+50"), Badge("1 250"), Pill(Tiles.Coin, "9"), Pill(Tiles.Gem(7), "128 000")),
        Row([.. Enumerable.Range(0, 6).Select(static i => Progress($"{i * 20} %").Width(140).Filled(i * 0.2f))]),
        Progress("12 / 18").Filled(2 / 3f).Width(900),
        Row(Spinner(), Hand(), Column(Title("1 111 111"), Title("8 080 808")).AsColumn(spacing: 0, align: Align.Left)),
        Tooltip().With(Text("Clear a row to win a leaf.")),
        Tooltip(above: false).With(Title("Plants", Normal), Note("A new one every week")),
        Card().Size(700, 220).With(Tray().Fill(30))).AsColumn(spacing: 70));

    /// <summary>
    /// The text grows into the free width, which leaves the control at the end of the row.
    /// </summary>
    static SceneObject Line(Sprite icon, string text, SceneObject control) =>
        Row(Art(icon), Text(text).Grow(), control);

    static SceneObject Kind(ButtonStyle style, string name)
    {
        var title = Title(name, Normal).Tinted(style == ButtonStyle.Leaf ? Bright : Ink);
        return Raised(style, name, corner: 30).Size(180, 110).With(title);
    }

    /// <summary>
    /// Needs an object that carries a Slider itself, as Progress returns; otherwise the lookup
    /// gives null and the assignment throws. Returns the same object, so that calls can be chained.
    /// </summary>
    static SceneObject Filled(this SceneObject o, float value)
    {
        o.Get<Slider>()!.Value = value;
        return o;
    }
}
