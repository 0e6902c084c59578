namespace Zorvane.Scripts.Screens;

/// <summary>A screen stack for tabs, where the next tab opens while the previous one closes.</summary>
public class TabNavigationScreen : NavigationScreen
{
    [Inject]
    void Construct(IUIScreenFactory screenFactory) => ScreenFactory = screenFactory;

    protected override void OnEnabled() => ScreenPushed += ScreenShownHelper.ScreenShown;
    protected override void OnDisabled() => ScreenPushed -= ScreenShownHelper.ScreenShown;

    /// <summary>Opens a tab, or returns the current one if it is already in front.</summary>
    public override Task<TScreen> NavigateTo<TScreen, TIntent>(TIntent? intent, bool pushWithOpenAnimation, bool popWithCloseAnimation)
        where TIntent : default =>
        Task.FromResult(Stack is [.., TScreen shown] ? shown
            : ReplaceTopScreen<TScreen, TIntent>(intent, pushWithOpenAnimation, popWithCloseAnimation));
}
