namespace Zorvane.Scripts.Screens;

/// <summary>The base of the lobby's tabs.</summary>
public abstract class BaseLobbyScreen<TIntent> : BackwardScreen<TIntent>, ILobbyScreen where TIntent : LobbyScreenIntent<TIntent>
{
    /// <summary>Tabs of one kind greet the player once in a run.</summary>
    static bool openSoundPlayed;

    public LobbyScreenWidget[] screenWidgets = [];

    SignalBus signalBus = null!;

    static BaseLobbyScreen() => Statics.OnReset(static () => openSoundPlayed = false);

    protected BaseLobbyScreen() => logScreenShownOnResume = true;

    public abstract LobbyScreen LobbyType { get; }

    /// <summary>For widgets and tabs that wait until nothing moves any more.</summary>
    protected Task OpenAnimationFinished { get; private set; } = Task.CompletedTask;

    public void SetSkipPopupsFlag() => Intent?.SkipPopups = true;

    [Inject]
    void Construct(SignalBus signalBus) => this.signalBus = signalBus;

    public override Task StartOpenAnimation() => OpenAnimationFinished = base.StartOpenAnimation();

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        TaskExtensions.RunTask(Greet);
        // What a feature has to show is missing when it fails, and nothing else.
        foreach (var widget in screenWidgets) Log.Guard(() => widget.Initialize(LobbyType));
        Log.Guard(static () => SingleInstance<EconomyManager>.Instance?.CollectAllPendingIds());
    }

    /// <summary>Not before the tab is seen.</summary>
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
        foreach (var widget in screenWidgets) Log.Guard(widget.Refresh);
    }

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

    void AskToQuit() => Navigation.Push<PopupExitAppScreen, SimplePopupIntent>(new()
    {
        TitleKey = "Popup/Exit/Title", MessageKey = "Popup/Exit/Message",
        YesButtonTextKey = "Popup/Exit/Yes", NoButtonTextKey = "Popup/Exit/No",
        YesButtonAction = App.Quit,
    }, animated: true);
}
