namespace Zorvane.Scripts.Screens;

/// <summary>A stack of tabs, of which the next one comes while the last one leaves.</summary>
public class TabNavigationScreen : NavigationScreen
{
    [Inject]
    void Construct(IUIScreenFactory screenFactory) => ScreenFactory = screenFactory;

    protected override void OnEnabled() => ScreenPushed += ScreenShownHelper.ScreenShown;
    protected override void OnDisabled() => ScreenPushed -= ScreenShownHelper.ScreenShown;

    /// <summary>Shows a tab; one that is in front already stays.</summary>
    public override Task<TScreen> NavigateTo<TScreen, TIntent>(TIntent? intent, bool pushWithOpenAnimation, bool popWithCloseAnimation)
        where TIntent : default =>
        Task.FromResult(Stack is [.., TScreen shown] ? shown
            : Exchange<TScreen, TIntent>(intent, pushWithOpenAnimation, popWithCloseAnimation));
}
