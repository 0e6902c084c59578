using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class SettingsScreen
{
    const int RowWidth = 700;
    const int RowPadding = 24;

    public static SceneObject Build()
    {
        var root = Popup("SettingsScreen").Add(out SettingsScreen screen).With(
            CloseButton().OnClick(screen, static s => s.OnBackButton()),
            Title("Settings").Term("Settings/Title"),
            Setting(Icons.Sound, "Sounds").With(
                Switch("Sounds").Get(out screen.soundsToggle).OnSwitch(screen, static (s, on) => s.OnClickSoundToggle(on))),
            Setting(Icons.Music, "Music").Get(out SceneObject music).With(
                Switch("Music").Get(out screen.musicToggle).OnSwitch(screen, static (s, on) => s.OnClickMusicToggle(on))),
            Setting(Icons.Haptics, "Haptics").Get(out SceneObject haptics).With(
                Switch("Haptics").Get(out screen.hapticFeedbackToggle)
                    .OnSwitch(screen, static (s, on) => s.OnClickHapticFeedbackToggle(on))),
            Setting(Icons.Bell, "Notifications").With(
                Switch("Notifications").Get(out screen.notificationsToggle)
                    .OnSwitch(screen, static (s, on) => s.OnClickNotificationsToggle(on))),
            NavigationRow("Language", Icons.Globe, Text("").Tinted(QuietInk).Get(out screen.languageText))
                .OnClick(screen, static s => s.OnClickLanguageButton()),
            NavigationRow("HelpCenter", Icons.Info, Box("Nothing")).OnClick(screen, static s => s.OnClickHelpCenterButton()),
            AnswerButtons(
                QuietButton("New game", Icons.Restart).Term("Settings/NewGame").Named("NewGame").Get(out SceneObject newGame)
                    .OnClick(screen, static s => s.OnClickNewGameButton()),
                QuietButton("How to play", Icons.Help).Term("Settings/Tutorial").Named("Tutorial")
                    .OnClick(screen, static s => s.OnClickPlayTutorialButton())),
            QuietButton("Picture puzzle", Icons.Figure).Grow().Term("Settings/BonusLevel").Named("BonusLevel")
                .Get(out SceneObject bonusLevel).With(SettingsTooltip.Build())
                .OnClick(screen, static s => s.OnClickBonusLevelButton()),
            Row(
                Link("Terms of use", "Terms").Get(out screen.termsLink).OnClick(screen, static s => s.OnClickTermsButton()),
                Link("Privacy", "Privacy").Get(out screen.privacyLink).OnClick(screen, static s => s.OnClickPrivatePolicyButton()))
                .Get(out screen.legalLinks),
            Box("Version").Add(out Image version).Add(out Button _).AsRow(around: 12).With(Note("version").Get(out screen.versionText))
                .OnClick(screen, static s => s.OnClickTryOpenDebugButton()));
        version.Color = Color.Clear;
        screen.restartGameState = new() { { Bool.True, newGame }, Bool.False };
        screen.bonusLevelState = new() { { Bool.True, bonusLevel }, Bool.False };
        screen.musicState = new() { { Bool.True, music }, Bool.False };
        screen.hapticFeedbackState = new() { { Bool.True, haptics }, Bool.False };
        screen.Transparent = true;
        return root;
    }

    /// <summary>Creates a row with an icon, a label and space for a control.</summary>
    static SceneObject Setting(Sprite icon, string words) =>
        Row(Art(icon), Text(words).Term($"Settings/{words}").Grow()).Width(RowWidth);

    /// <summary>
    /// Creates a row that opens another screen. Its highlight is wider than the content, which stays aligned with the
    /// other rows.
    /// </summary>
    static SceneObject NavigationRow(string name, Sprite icon, SceneObject state) => Box($"{name}Line").Size(RowWidth, 60).Grow().With(
        Line(name, 72, out Button _).Fill(-RowPadding, -RowPadding, -6, -6).AsRow().Padded(RowPadding, RowPadding, 0, 0).With(
            Art(icon), Text(name).Term($"Settings/{name}").Grow(), state, Art(Icons.Forward).Tinted(QuietInk).Size(36, 36)));

    static SceneObject Link(string words, string name) =>
        Line(name, 60, out Button _).AsRow().Padded(RowPadding, RowPadding, 0, 0).With(Note(words).Term($"Settings/{name}"));
}
