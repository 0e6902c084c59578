namespace Zorvane.Scripts.Screens;

/// <summary>
/// Base class for most of the game's screens. By default, Escape and the back button close the screen, or open the
/// lobby if it is the only one on its stack.
/// </summary>
public abstract class BackwardScreen<TIntent> : UIScreen<TIntent>, IScreenData
{
    /// <summary>How long a closing screen stays visible while another full screen opens on top of it.</summary>
    const int CoveringMilliseconds = 300;

    /// <summary>Whether to log the screen as shown again when the player returns to it.</summary>
    public bool logScreenShownOnResume;

    bool wasHidden;

    public abstract string ScreenName();
    public virtual UIScreenWithoutIntent Screen() => this;

    /// <summary>The source to log for this screen: usually the screen that was shown before it.</summary>
    public string OpenSource { get; set; } = "";

    /// <summary>The stack that contains this screen.</summary>
    public new INavigation Navigation => base.Navigation!;
    /// <summary>The game's main navigation, for moving to the lobby or a game from any stack.</summary>
    protected IZorvaneNavigation NavigationZorvane { get; private set; } = null!;

    [Inject]
    void Construct(IZorvaneNavigation navigation) => NavigationZorvane = navigation;

    public override void OnAndroidBackPressed()
    {
        if (AndroidBackClosesScreen) OnBackButton();
    }

    public virtual void OnBackButton()
    {
        if (!this.IsActive()) return;

        if (Navigation.Stack.Count > 1)
        {
            TaskExtensions.RunTask(() => Navigation.Pop(animated: true));
            return;
        }
        var lobby = ZorvaneConfig.DefaultLobbyScreen();
        NavigationZorvane.PushLobby(fade: false, lobby, animated: true, source: "", skipPopups: false);
    }

    protected override void OnEnabled() => OpenSource = SDK.Analytics.LastShownScreenName;
    protected override void OnDisabled() => wasHidden = true;

    /// <summary>
    /// Calls <see cref="OnShownAgain"/> if the screen was hidden, but not if only a popup above it has closed. This
    /// cannot be done when the screen is enabled, because the lobby is also enabled briefly between two games.
    /// </summary>
    public override void OnResume()
    {
        base.OnResume();
        if (!wasHidden) return;

        wasHidden = false;
        OnShownAgain();
    }

    /// <summary>Called when the player returns to the screen after another one has hidden it.</summary>
    protected virtual void OnShownAgain()
    {
        if (logScreenShownOnResume && ScreenShownEvent() is { } shown) SDK.Analytics.LogScreenShown(shown);
    }

    /// <summary>
    /// Plays the closing animation. If another full screen is opening on top, waits until it covers this one instead.
    /// </summary>
    public override async Task StartCloseAnimation()
    {
        await Time.NextFrame();

        var page = this.Alive() ? this.FindPage(above: true) : null;
        if (page is null) await PlayVisibleCloseAnimation();
        else if (Navigation.Stack.Contains(page)) await Time.Delay(CoveringMilliseconds);
    }

    /// <summary>Plays the closing animation. Not called if another full screen is on top.</summary>
    protected virtual Task PlayVisibleCloseAnimation() => base.StartCloseAnimation();
}
