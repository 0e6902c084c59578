namespace Zorvane.Scripts.Screens;

/// <summary>
/// The base of the game's screens: Escape and the back button lead to the screen before, and from a stack's last one to the lobby.
/// </summary>
public abstract class BackwardScreen<TIntent> : UIScreen<TIntent>, IScreenData
{
    /// <summary>How long another page takes to cover this one.</summary>
    const int CoveringMilliseconds = 300;

    /// <summary>Tells the analytics again when the screen comes back after it was hidden.</summary>
    public bool logScreenShownOnResume;

    bool wasHidden;

    public abstract string ScreenName();
    public virtual UIScreenWithoutIntent Screen() => this;

    /// <summary>The name of the screen that the player came from, when this one was shown last.</summary>
    public string OpenSource { get; set; } = "";

    /// <summary>The stack that opened the screen, and takes those that it opens.</summary>
    public new INavigation Navigation => base.Navigation!;
    /// <summary>The game's ways, which lead on from any stack.</summary>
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
        if (Navigation.Stack.Count > 1) TaskExtensions.RunTask(() => Navigation.Pop(animated: true));
        else NavigationZorvane.PushLobby(fade: false, ZorvaneConfig.DefaultLobbyScreen(), animated: true, source: "", skipPopups: false);
    }

    protected override void OnEnabled() => OpenSource = SDK.Analytics.LastShownScreenName;
    protected override void OnDisabled() => wasHidden = true;

    /// <summary>Ignored between two games: the lobby is uncovered then, too, but the player does not return to it.</summary>
    public override void OnResume()
    {
        base.OnResume();
        if (!wasHidden) return;
        wasHidden = false;
        OnShownAgain();
    }

    /// <summary>The player is back after another page; the stack itself tells of the first time.</summary>
    protected virtual void OnShownAgain()
    {
        if (logScreenShownOnResume && ScreenShownEvent() is { } shown) SDK.Analytics.LogScreenShown(shown);
    }

    /// <summary>
    /// Keeps the screen in view until the page that follows has covered it. Below another page it closes without an animation.
    /// </summary>
    public override async Task StartCloseAnimation()
    {
        await Time.NextFrame();
        var page = this.Alive() ? this.FindPage(above: true) : null;
        if (page is null) await CloseInView();
        else if (Navigation.Stack.Contains(page)) await Time.Delay(CoveringMilliseconds);
    }

    /// <summary>Closes the screen while nothing covers it.</summary>
    protected virtual Task CloseInView() => base.StartCloseAnimation();
}
