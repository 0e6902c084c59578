/*
 * Builds the object tree of the settings screen and connects it to the screen's fields and
 * handlers. Build creates the screen component first, because the controls are then stored in its
 * fields and its handlers are attached to them. Rows that depend on the configuration, the device
 * or a running game are also entered into state tables, which OnScreenLoading switches later. The
 * small helpers at the end give the rows their common width, padding and text keys.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class SettingsScreen
{
    const int RowWidth = 700;
    /// <summary>
    /// Used with both signs in NavigationRow, where the two uses must cancel out. It also pads the
    /// legal links.
    /// </summary>
    const int RowPadding = 24;

    public static SceneObject Build()
    {
        var root = Popup("SettingsScreen").Add(out SettingsScreen screen);
        screen.Transparent = true;

        // Handlers are static lambdas that receive the screen as an argument, so they capture
        // nothing.
        var closeButton = CloseButton().OnClick(screen, static s => s.OnBackButton());
        var title = Title("Settings").Term("Settings/Title");

        var soundsSwitch = Switch("Sounds").Get(out screen.soundsToggle)
            .OnSwitch(screen, static (s, on) => s.OnClickSoundToggle(on));
        var musicSwitch = Switch("Music").Get(out screen.musicToggle)
            .OnSwitch(screen, static (s, on) => s.OnClickMusicToggle(on));
        var hapticsSwitch = Switch("Haptics").Get(out screen.hapticFeedbackToggle)
            .OnSwitch(screen, static (s, on) => s.OnClickHapticFeedbackToggle(on));
        var notificationsSwitch = Switch("Notifications").Get(out screen.notificationsToggle)
            .OnSwitch(screen, static (s, on) => s.OnClickNotificationsToggle(on));

        // The word is both the label and the end of its text key: "Sounds" leads to
        // "Settings/Sounds". Changing it therefore requires a matching text.
        var sounds = Setting(Icons.Sound, "Sounds").With(soundsSwitch);
        var music = Setting(Icons.Music, "Music").With(musicSwitch);
        var haptics = Setting(Icons.Haptics, "Haptics").With(hapticsSwitch);
        var notifications = Setting(Icons.Bell, "Notifications").With(notificationsSwitch);
        // The True state lists the row and the False state lists nothing. Rows without such a
        // table, like sounds and notifications, are not switched by the screen.
        screen.musicState = new() { { Bool.True, music }, Bool.False };
        screen.hapticFeedbackState = new() { { Bool.True, haptics }, Bool.False };

        // Starts empty, as ShowLanguage fills in the name when the screen loads and when it
        // resumes.
        var currentLanguage = Text("", Body).Tinted(QuietInk).Get(out screen.languageText);
        var language = NavigationRow("Language", Icons.Globe, currentLanguage)
            .OnClick(screen, static s => s.OnClickLanguageButton());
        // NavigationRow expects an object between label and arrow. This row has no state to show,
        // so it passes an empty box.
        var helpCenter = NavigationRow("HelpCenter", Icons.Info, Box("Nothing"))
            .OnClick(screen, static s => s.OnClickHelpCenterButton());

        var newGame = QuietButton("New game", Icons.Restart).Term("Settings/NewGame").Named("NewGame")
            .OnClick(screen, static s => s.OnClickNewGameButton());
        var tutorial = QuietButton("How to play", Icons.Help).Term("Settings/Tutorial").Named("Tutorial")
            .OnClick(screen, static s => s.OnClickPlayTutorialButton());
        var bonusLevel = QuietButton("Picture puzzle", Icons.Figure).Grow()
            .Term("Settings/BonusLevel").Named("BonusLevel").With(SettingsTooltip.Build())
            .OnClick(screen, static s => s.OnClickBonusLevelButton());
        // Only the new game button depends on a running game. The tutorial button next to it is in
        // no table.
        screen.restartGameState = new() { { Bool.True, newGame }, Bool.False };
        screen.bonusLevelState = new() { { Bool.True, bonusLevel }, Bool.False };

        var terms = Link("Terms of use", "Terms").Get(out screen.termsLink)
            .OnClick(screen, static s => s.OnClickTermsButton());
        var privacy = Link("Privacy", "Privacy").Get(out screen.privacyLink)
            .OnClick(screen, static s => s.OnClickPrivatePolicyButton());
        // The row is kept along with its links, so that ShowLegalLinks can hide it when neither
        // link is shown.
        var legalLinks = Row(terms, privacy).Get(out screen.legalLinks);

        return root.With(
            closeButton,
            title,
            sounds,
            music,
            haptics,
            notifications,
            language,
            helpCenter,
            AnswerButtons(newGame, tutorial),
            bonusLevel,
            legalLinks,
            BuildVersion(screen));
    }

    /// <summary>Creates the app's version, which can be tapped to open the debug screen.</summary>
    static SceneObject BuildVersion(SettingsScreen screen)
    {
        var version = Box("Version").Add(out Image touchArea).Add(out Button _).AsRow(around: 12);
        // The image is there to catch taps around the small text, so it is made invisible rather
        // than left out.
        touchArea.Color = Color.Clear;

        // OnScreenLoading looks up these TextParameters to insert the version into the text, so
        // they have to be on the same object as the label.
        var text = Note("version").Term("Settings/Version").Add(out TextParameters _).Get(out screen.versionText);
        return version.With(text).OnClick(screen, static s => s.OnClickTryOpenDebugButton());
    }

    /// <summary>Creates a row with an icon, a label and space for a control.</summary>
    static SceneObject Setting(Sprite icon, string words) =>
        Row(Art(icon), Text(words, Body).Term($"Settings/{words}").Grow()).Width(RowWidth);

    /// <summary>
    /// Creates a row that opens another screen. Its highlight is wider than the content, which stays aligned with the
    /// other rows.
    /// </summary>
    static SceneObject NavigationRow(string name, Sprite icon, SceneObject state)
    {
        // The name serves as object name, label and text key. "Language" gives the key
        // "Settings/Language" and an outer box called "LanguageLine".
        var label = Text(name, Body).Term($"Settings/{name}").Grow();
        var arrow = Art(Icons.Forward).Tinted(QuietInk).Size(36, 36);
        // The negative insets let the row stick out by 24 at each side and by 6 above and below,
        // which makes 748 by 72 around a box of 700 by 60. The padding of 24 then moves the
        // content back in, to a width of 700.
        var row = ListItem(name, 72, out Button _)
            .Fill(-RowPadding, -RowPadding, -6, -6)
            .AsRow()
            .Padded(RowPadding, RowPadding, 0, 0)
            .With(Art(icon), label, state, arrow);
        // The outer box takes part in the layout with the normal row size, so the larger highlight
        // does not push its neighbours away.
        return Box($"{name}Line").Size(RowWidth, 60).Grow().With(row);
    }

    /// <summary>
    /// Unlike in the rows above, label and key differ here: "Terms of use" is looked up as
    /// "Settings/Terms".
    /// </summary>
    static SceneObject Link(string words, string name) =>
        ListItem(name, 60, out Button _).AsRow().Padded(RowPadding, RowPadding, 0, 0)
            .With(Note(words).Term($"Settings/{name}"));
}
