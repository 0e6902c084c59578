/*
 * Keeps the controls of the settings screen in step with the stored game options and sends the
 * player's taps to the services concerned. OnScreenLoading subscribes to option changes and fills
 * in everything shown, and OnClose ends the subscription. A switched toggle changes the stored
 * options, and OnOptionsUpdate copies them back to the toggles whenever they change. The controls
 * come from Build and the services from Construct, so both must have run before the screen loads.
 */
namespace Zorvane.Scripts.Screens;

/// <summary>
/// Lets the player change options such as sound and language, and opens other screens such as the tutorial.
/// </summary>
public sealed partial class SettingsScreen : BackwardScreen<EmptyIntent>
{
    /// <summary>How many times the version must be tapped to open the debug screen outside of debug mode.</summary>
    const int DebugScreenTaps = 4;

    public CorvantisToggle soundsToggle = null!;
    public CorvantisToggle musicToggle = null!;
    public CorvantisToggle hapticFeedbackToggle = null!;
    public CorvantisToggle notificationsToggle = null!;
    /// <summary>
    /// The empty states are placeholders until Build replaces them with tables that name the rows.
    /// </summary>
    public UIStateBool restartGameState = new();
    public UIStateBool bonusLevelState = new();
    public UIStateBool musicState = new();
    public UIStateBool hapticFeedbackState = new();
    public TextLabel languageText = null!;
    public TextLabel versionText = null!;
    public SceneObject legalLinks = null!;
    public SceneObject termsLink = null!;
    public SceneObject privacyLink = null!;

    /// <summary>
    /// Injected lazily, so the debug screen's opener is resolved only when Value is read, which
    /// happens once the taps suffice.
    /// </summary>
    LazyInject<DebugScreenShower> debugScreen = null!;
    IUrlOpener urlOpener = null!;
    IRemoteConfig remoteConfig = null!;
    IMinigamesManager minigames = null!;
    LazyInject<IMinigameAnalytics> minigameAnalytics = null!;
    ISettingsManager settings = null!;
    IHapticFeedbackManager haptics = null!;
    /// <summary>
    /// Is only ever increased, so the taps need not follow each other quickly.
    /// </summary>
    int tryingOpenDebugCounter;

    [Inject]
    void Construct(
        LazyInject<DebugScreenShower> debugScreen,
        IUrlOpener urlOpener,
        IRemoteConfig remoteConfig,
        IMinigamesManager minigames,
        LazyInject<IMinigameAnalytics> minigameAnalytics,
        ISettingsManager settings,
        IHapticFeedbackManager haptics)
    {
        this.debugScreen = debugScreen;
        this.urlOpener = urlOpener;
        this.remoteConfig = remoteConfig;
        this.minigames = minigames;
        this.minigameAnalytics = minigameAnalytics;
        this.settings = settings;
        this.haptics = haptics;
    }

    /// <summary>
    /// Searches the navigation stack at each access, so it reflects the present situation. It is
    /// null while no game is open.
    /// </summary>
    GameScreen? Game => Navigation.Stack.OfType<GameScreen>().FirstOrDefault();

    public override string ScreenName() => ScreenNames.SettingsScreen;

    public override void OnScreenLoading()
    {
        settings.GameOptions.OnChange += OnOptionsUpdate;
        // Called directly as well, so that the toggles show the current values without waiting for
        // a change.
        OnOptionsUpdate(settings.GameOptions.Value);

        // The pattern fails both for a missing game and for a tutorial, so a new game is offered
        // only from a regular one.
        restartGameState.SetState(Game is { Intent.Tutorial: false });
        bonusLevelState.SetState(remoteConfig.GetBool("enable_minigames"));
        hapticFeedbackState.SetState(haptics.Enabled);
        // Without a "sounds" configuration the state is not set at all, and the music row stays as
        // the template left it.
        if (remoteConfig.GetObject<SoundsConfig>("sounds") is { } sounds) musicState.SetState(sounds.BackgroundMusicOn);

        ShowLanguage();
        ShowLegalLinks();
        versionText.Get<TextParameters>()!["VERSION"] = GetVersion();

        SDK.Analytics.LogEvent(AnalyticEvents.SettingsOpen);
    }

    public override void OnResume()
    {
        base.OnResume();
        // The language screen is pushed on top of this one, so the name may be outdated when the
        // player comes back.
        ShowLanguage();
    }

    public override void OnClose()
    {
        base.OnClose();
        // Must remove the same method that OnScreenLoading added. Otherwise the options would keep
        // a reference to the closed screen and go on updating its toggles.
        settings.GameOptions.OnChange -= OnOptionsUpdate;
        SDK.Analytics.LogEvent(AnalyticEvents.SettingsClose);
    }

    /// <summary>
    /// Puts the build number in brackets after the app's version.
    /// </summary>
    public static string GetVersion() => $"{App.Version} ({BuildNumber.GetBuildNumber()})";

    /// <summary>
    /// The toggles are set silently, because a regular switch would run their handlers, which
    /// change the options and would lead back here.
    /// </summary>
    void OnOptionsUpdate(GameOptionsConfig.Data options)
    {
        soundsToggle.SetSilently(options.SoundsEnable);
        musicToggle.SetSilently(options.MusicEnable);
        hapticFeedbackToggle.SetSilently(options.HapticFeedbackEnabled);
        notificationsToggle.SetSilently(options.NotificationsEnable);
    }

    void ShowLanguage() => languageText.Text = Localization.Current.Name;

    /// <summary>Shows the links to legal pages whose URLs are configured.</summary>
    void ShowLegalLinks()
    {
        var pages = SupportConfig.Instance;
        termsLink.SetActive(pages.TermsAndConditionsUrl != "");
        privacyLink.SetActive(pages.PrivacyPolicyUrl != "");
        // Reads each link's own flag, which was set just above. A flag that included the parents
        // would stay false once this row is hidden, and the row could not come back.
        legalLinks.SetActive(termsLink.ActiveSelf || privacyLink.ActiveSelf);
    }

    void OnClickSoundToggle(bool enabled) =>
        Change("sound", enabled, static (options, on) => options.SoundsEnable = on);

    void OnClickMusicToggle(bool enabled) =>
        Change("music", enabled, static (options, on) => options.MusicEnable = on);

    /// <summary>
    /// Analytics knows this option as "vibration", which differs from the name of the field.
    /// Renaming it would split the recorded data.
    /// </summary>
    void OnClickHapticFeedbackToggle(bool enabled) =>
        Change("vibration", enabled, static (options, on) => options.HapticFeedbackEnabled = on);

    /// <summary>
    /// Changes the option directly instead of through Change, so no settings event is logged here.
    /// The lambda captures the new value and thus cannot be static.
    /// </summary>
    void OnClickNotificationsToggle(bool enabled) =>
        settings.GameOptions.ChangeValue(options => options.NotificationsEnable = enabled);

    /// <summary>
    /// Applies the change to the stored options first and then logs it. For example, switching
    /// music off sets MusicEnable to false and logs "music" with "off".
    /// </summary>
    void Change(string option, bool enabled, Action<GameOptionsConfig.Data, bool> change)
    {
        settings.GameOptions.ChangeValue(options => change(options, enabled));
        ZorvaneAnalytics.Instance.LogSettingsChange(ScreenName(), option, enabled ? "on" : "off");
    }

    void OnClickNewGameButton()
    {
        // The game is looked up again at the tap, and nothing happens if there is none by then.
        if (this.IsActive()) Game?.OpenRetryPopup(ScreenName());
    }

    void OnClickPlayTutorialButton()
    {
        if (!this.IsActive()) return;

        var intent = ZorvaneTutorialManager.GetIntentForLibrary(ScreenName());
        Navigation.Push<TutorialLibraryScreen, TutorialIntent>(intent, animated: true);
    }

    void OnClickLanguageButton()
    {
        if (this.IsActive()) Navigation.Push<LanguageSelectScreen>(animated: true);
    }

    void OnClickHelpCenterButton()
    {
        if (this.IsActive()) HelpDeskManager.OpenHelpCenter();
    }

    void OnClickBonusLevelButton()
    {
        if (!this.IsActive()) return;

        // The manager picks the minigame, so this screen does not need to know which one comes
        // next.
        minigames.OpenNext();
        minigameAnalytics.Value!.LogPlayMinigameButtonPressed();
    }

    void OnClickTermsButton() => urlOpener.OpenUrl(SupportConfig.Instance.TermsAndConditionsUrl);
    void OnClickPrivatePolicyButton() => urlOpener.OpenUrl(SupportConfig.Instance.PrivacyPolicyUrl);

    /// <summary>Opens the debug screen after several taps, or after a single one in debug mode.</summary>
    void OnClickTryOpenDebugButton()
    {
        tryingOpenDebugCounter++;
        // Outside of debug mode, taps one to three only count and the fourth opens the screen.
        // Since the comparison is not for equality, a fifth tap works too, for instance if the
        // screen was not active at the fourth.
        var shouldOpen = tryingOpenDebugCounter >= DebugScreenTaps || ZorvaneApplication.IsDebugMode;
        if (shouldOpen && this.IsActive()) debugScreen.Value?.Show();
    }
}
