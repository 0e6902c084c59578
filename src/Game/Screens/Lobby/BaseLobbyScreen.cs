namespace Zorvane.Scripts.Screens;

/// <summary>Base class for the screens of the lobby, most of which are tabs.</summary>
public abstract partial class BaseLobbyScreen<TIntent> : BackwardScreen<TIntent>, ILobbyScreen
    where TIntent : LobbyScreenIntent<TIntent>
{
    /// <summary>
    /// Whether the opening sound has been played since launch. Tracked separately for each intent type.
    /// </summary>
    static bool openSoundPlayed;

    public LobbyScreenWidget[] screenWidgets = [];

    SignalBus signalBus = null!;
    DateChangeTracker dates = null!;
    JobsSequenceOnScreen? popups;

    static BaseLobbyScreen() => Statics.OnReset(static () => openSoundPlayed = false);

    protected BaseLobbyScreen() => logScreenShownOnResume = true;

    public abstract LobbyScreen LobbyType { get; }

    /// <summary>Completes when the opening animation has finished.</summary>
    protected Task OpenAnimationFinished { get; private set; } = Task.CompletedTask;

    public void SetSkipPopupsFlag() => Intent?.SkipPopups = true;

    [Inject]
    void Construct(SignalBus signalBus, DateChangeTracker dates)
    {
        this.signalBus = signalBus;
        this.dates = dates;
        dates.OnDateChanged += HandleDateChange;
    }

    protected override void OnDestroyed() => dates?.OnDateChanged -= HandleDateChange;

    /// <summary>
    /// Plays the closing animation. Checks in every frame whether it has ended, because the page stays empty until the
    /// next tab opens.
    /// </summary>
    protected override async Task PlayVisibleCloseAnimation()
    {
        if (this.Alive()) GetInChildren<ProgressionEventNavigation>()?.PlayLeaveAnimation();

        var closing = base.PlayVisibleCloseAnimation();
        while (!closing.IsCompleted && Get<Animator>() is not { Current.Name: "Off" }) await Time.NextFrame();
    }

    public override Task StartOpenAnimation() => OpenAnimationFinished = base.StartOpenAnimation();

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        TaskExtensions.RunTask(PlayOpenSound);

        foreach (var widget in screenWidgets) widget.LobbyType = LobbyType;
        popups = new(this, GetPopups());

        Refresh();
        Log.Guard(static () => SingleInstance<EconomyManager>.Instance?.CollectAllPendingIds());
    }

    /// <summary>
    /// Returns the jobs that show the screen's popups, in order. Each job checks its conditions when it runs.
    /// </summary>
    protected virtual IEnumerable<IJob> GetPopups() => [];

    async Task PlayOpenSound()
    {
        if (openSoundPlayed) return;

        openSoundPlayed = true;
        await OpenAnimationFinished;
        Sounds.Unfold.Play();
    }

    public override void OnResume()
    {
        base.OnResume();
        Refresh();
    }

    /// <summary>
    /// Called when the date changes. Does nothing if the screen is not loaded yet or has just been destroyed.
    /// </summary>
    void HandleDateChange()
    {
        if (this.Alive() && popups is not null) Refresh();
    }

    /// <summary>Updates the widgets and shows the popups that are due.</summary>
    protected virtual void Refresh()
    {
        // A failing widget must not prevent the others from updating.
        foreach (var widget in screenWidgets) Log.Guard(widget.Refresh);
        TaskExtensions.RunTask(ShowPopups);
    }

    /// <summary>
    /// Shows the popups that are due. Waits until this screen is open and the previous one is gone, because the first
    /// popup would otherwise cover the closing screen.
    /// </summary>
    async Task ShowPopups()
    {
        await OpenAnimationFinished;
        while (this.Alive() && IsAnotherScreenClosing()) await Time.NextFrame();
        if (this.Alive()) await popups!.Execute();
    }

    bool IsAnotherScreenClosing() => Object.Parent!.Children.Any(
        static other => other.Get<UIScreenWithoutIntent>() is { HasLeftStack: true });

    /// <summary>
    /// Returns the screen's template for lobbies that open on the journey, or null to use the default one.
    /// </summary>
    public override SceneObject? ScreenTemplateOverride(TIntent? intent) =>
        Resources.Load<LobbyScreenTemplateProvider>(LobbyScreenTemplateProvider.ResourceName)
            ?.GetScreenTemplate(LobbyType, intent is { NewNavigation: true });

    /// <summary>Asks whether to quit the game if this is the default tab.</summary>
    public override void OnBackButton()
    {
        if (LobbyType != ZorvaneConfig.DefaultLobbyScreen()) base.OnBackButton();
        else if (this.IsActive()) AskToQuit();
    }

    /// <summary>Whether to log the screen itself to analytics. False for screens whose content logs itself.</summary>
    protected virtual bool ShouldLogScreenShown() => false;

    public override Event? ScreenShownEvent()
    {
        if (!ShouldLogScreenShown()) return null;

        var payload = new Dictionary<string, string?> { ["source"] = OpenSource };
        if (OpenSource == ScreenNames.DeepLink) payload["details"] = App.LastLink;
        return new() { ScreenName = ScreenName(), Subgame = SDK.Analytics.Subgame, PayloadString = payload };
    }

    protected override void OnFirstFrame() => FireShownSignal();

    protected override void OnShownAgain()
    {
        base.OnShownAgain();
        ScreenShownHelper.ScreenShown(this);
        FireShownSignal();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Intent?.SkipPopups = false;
    }

    void FireShownSignal() => signalBus.Fire(new LobbyScreenShownSignal(this));

    protected void OpenSettings()
    {
        if (this.IsActive()) Navigation.Push<SettingsScreen>(animated: true);
    }

    void AskToQuit()
    {
        var question = SimplePopupIntent.CreateQuestion("Popup/Exit", yes: App.Quit);
        // The question's own message says that everything is saved.
        if (DiskQueue.HasFailedWork) question.MessageKey = "Unsaved";
        Navigation.Push<PopupExitAppScreen, SimplePopupIntent>(question, animated: true);
    }
}
