using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class SettingsScreen
{
    public static SceneObject Build()
    {
        var root = Popup("SettingsScreen").Add(out SettingsScreen screen).With(
            CloseButton().OnClick(screen, static s => s.OnBackButton()),
            Title("Settings").Term("Settings/Title"),
            Line(Icons.Sound, "Sounds").With(Switch("Sounds").Get(out screen.soundsToggle).OnSwitch(screen, static (s, on) => s.OnClickSoundToggle(on))),
            Line(Icons.Music, "Music").With(Switch("Music").Get(out screen.musicToggle).OnSwitch(screen, static (s, on) => s.OnClickMusicToggle(on))),
            QuietButton("New game", Icons.Restart).Grow().Term("Settings/NewGame").Named("NewGame").Get(out SceneObject newGame)
                .OnClick(screen, static s => s.OnClickNewGameButton()),
            QuietButton("How to play", Icons.Help).Grow().Term("Settings/Tutorial").OnClick(screen, static s => s.OnClickPlayTutorial()),
            Note("version").Get(out screen.versionText));
        screen.restartGameState = new() { { Bool.True, newGame }, { Bool.False } };
        screen.Transparent = true;
        return root;
    }

    static SceneObject Line(Sprite icon, string words) => Row(Art(icon), Text(words).Term($"Settings/{words}").Grow()).Width(700);
}
