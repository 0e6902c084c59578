namespace Zorvane.Scripts.Screens;

/// <summary>The base of the lobby's tabs.</summary>
public abstract class BaseLobbyScreen<TIntent> : BackwardScreen<TIntent>, ILobbyScreen where TIntent : LobbyScreenIntent<TIntent>
{
    /// <summary>Whether this kind of tab has already played its opening sound in this run.</summary>
    static bool openSoundPlayed;

    public LobbyScreenWidget[] screenWidgets = [];

    SignalBus signalBus = null!;
    DateChangeTracker dates = null!;
    JobsSequenceOnScreen? popups;

    static BaseLobbyScreen() => Statics.OnReset(static () => openSoundPlayed = false);

    protected BaseLobbyScreen() => logScreenShownOnResume = true;

    public abstract LobbyScreen LobbyType { get; }

    /// <summary>For widgets and tabs that wait until nothing moves any more.</summary>
    protected Task OpenAnimationFinished { get; private set; } = Task.CompletedTask;

    public void SetSkipPopupsFlag() => Intent?.SkipPopups = true;

    [Inject]
    void Construct(SignalBus signalBus, DateChangeTracker dates)
    {
        (this.signalBus, this.dates) = (signalBus, dates);
        dates.OnDateChanged += TakeNewDate;
    }

    protected override void OnDestroyed() => dates?.OnDateChanged -= TakeNewDate;

    /// <summary>Looks in every frame whether the tab has gone: until the next one comes, the page is empty.</summary>
    protected override async Task CloseInView()
    {
        if (this.Alive()) GetInChildren<ProgressionEventNavigation>()?.Leave();
        var closing = base.CloseInView();
        while (!closing.IsCompleted && Get<Animator>() is not { Current.Name: "Off" }) await Time.NextFrame();
    }

    public override Task StartOpenAnimation() => OpenAnimationFinished = base.StartOpenAnimation();

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        TaskExtensions.RunTask(Greet);
        foreach (var widget in screenWidgets) widget.LobbyType = LobbyType;
        popups = new(this, GetPopups());
        Refresh();
        Log.Guard(static () => SingleInstance<EconomyManager>.Instance?.CollectAllPendingIds());
    }

    /// <summary>What the tab may have to tell the player, in its order. Each decides when its turn comes.</summary>
    protected virtual IEnumerable<IJob> GetPopups() => [];

    /// <summary>Plays the opening sound once the tab can be seen.</summary>
    async Task Greet()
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

    /// <summary>The lobby may stay open over night.</summary>
    protected virtual void OnDateChanged() => Refresh();

    /// <summary>Shows the new date, unless the tab is being closed in this frame.</summary>
    void TakeNewDate()
    {
        if (this.Alive() && popups is not null) OnDateChanged();
    }

    /// <summary>Shows how things stand now, and what there is to tell of them.</summary>
    protected virtual void Refresh()
    {
        // When one widget fails, the others are still shown.
        foreach (var widget in screenWidgets) Log.Guard(widget.Refresh);
        TaskExtensions.RunTask(ShowPopups);
    }

    /// <summary>Waits until the tab is there, or the first popup would fall over the screen that the player leaves.</summary>
    async Task ShowPopups()
    {
        await OpenAnimationFinished;
        while (this.Alive() && Object.Parent!.Children.Any(static other => other.Get<UIScreenWithoutIntent>() is { HasLeftStack: true }))
            await Time.NextFrame();
        if (this.Alive()) await popups!.Execute();
    }

    /// <summary>The look of the navigation that the lobby has, for tabs that have one.</summary>
    public override SceneObject? ScreenTemplateOverride(TIntent? intent) =>
        Resources.Load<LobbyScreenTemplateProvider>(LobbyScreenTemplateProvider.ResourceName)
            ?.GetScreenTemplate(LobbyType, intent is { NewNavigation: true });

    /// <summary>From the tab where players land the way back leads out of the program.</summary>
    public override void OnBackButton()
    {
        if (LobbyType != ZorvaneConfig.DefaultLobbyScreen()) base.OnBackButton();
        else if (this.IsActive()) AskToQuit();
    }

    /// <summary>Whether the analytics hear of the tab itself, and not of what it holds.</summary>
    protected virtual bool ShouldLogScreenShown() => false;

    public override Event? ScreenShownEvent()
    {
        if (!ShouldLogScreenShown()) return null;
        var payload = new Dictionary<string, string?> { ["source"] = OpenSource };
        if (OpenSource == ScreenNames.DeepLink) payload["details"] = App.LastLink;
        return new() { ScreenName = ScreenName(), Subgame = SDK.Analytics.Subgame, PayloadString = payload };
    }

    protected override void OnFirstFrame() => TellShown();

    protected override void OnShownAgain()
    {
        base.OnShownAgain();
        ScreenShownHelper.ScreenShown(this);
        TellShown();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Intent?.SkipPopups = false;
    }

    void TellShown() => signalBus.Fire(new LobbyScreenShownSignal(this));

    protected void OpenSettings()
    {
        if (this.IsActive()) Navigation.Push<SettingsScreen>(animated: true);
    }

    void AskToQuit() =>
        Navigation.Push<PopupExitAppScreen, SimplePopupIntent>(SimplePopupIntent.Ask("Popup/Exit", yes: App.Quit), animated: true);
}
