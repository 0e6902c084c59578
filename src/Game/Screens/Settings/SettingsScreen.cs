namespace Zorvane.Scripts.Screens;

/// <summary>The player's switches; over a game also the way to a new one.</summary>
public sealed partial class SettingsScreen : BackwardScreen<EmptyIntent>
{
    const string VersionMask = "version %";

    public CorvantisToggle soundsToggle = null!, musicToggle = null!;
    public UIStateBool restartGameState = new();
    public TextLabel versionText = null!;

    ISoundManager sounds = null!;
    IMusicManager music = null!;

    [Inject]
    void Construct(ISoundManager sounds, IMusicManager music) => (this.sounds, this.music) = (sounds, music);

    GameScreen? Game => Navigation.Stack.OfType<GameScreen>().FirstOrDefault();

    public override string ScreenName() => ScreenNames.SettingsScreen;

    public override void OnScreenLoading()
    {
        soundsToggle.SetSilently(sounds.SoundEnabled);
        musicToggle.SetSilently(music.MusicEnabled);
        restartGameState.SetState(Game is { Intent.Tutorial: false });
        versionText.Text = VersionMask.Replace("%", GetVersion());
        SDK.Analytics.LogEvent("Settings_Open");
    }

    public override void OnClose()
    {
        base.OnClose();
        SDK.Analytics.LogEvent("Settings_Close");
    }

    public static string GetVersion() => $"{App.Version} ({BuildNumber.GetBuildNumber()})";

    void OnClickSoundToggle(bool enabled) => sounds.SoundEnabled = enabled;
    void OnClickMusicToggle(bool enabled) => music.MusicEnabled = enabled;

    /// <summary>The question comes while the settings go, so that a no leads back into the game.</summary>
    void OnClickNewGameButton()
    {
        if (!this.IsActive() || Game is not { } game) return;
        Close();
        game.OpenRetryPopup(ScreenName());
    }

    void OnClickPlayTutorial()
    {
        if (!this.IsActive()) return;
        Navigation.Push<TutorialLibraryScreen, TutorialIntent>(ZorvaneTutorialManager.GetIntentForLibrary(ScreenName()), animated: true);
    }
}
