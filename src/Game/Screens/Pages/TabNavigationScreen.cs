namespace Zorvane.Scripts.Screens;

/// <summary>A screen stack for tabs. When the player switches tabs, the next one opens while the previous one is still closing.</summary>
public class TabNavigationScreen : NavigationScreen
{
    [Inject]
    void Construct(IUIScreenFactory screenFactory) => ScreenFactory = screenFactory;

    protected override void OnEnabled() => ScreenPushed += ScreenShownHelper.ScreenShown;
    protected override void OnDisabled() => ScreenPushed -= ScreenShownHelper.ScreenShown;

    /// <summary>Opens a tab, or returns the existing screen if that tab is already on top.</summary>
    public override Task<TScreen> NavigateTo<TScreen, TIntent>(TIntent? intent, bool pushWithOpenAnimation, bool popWithCloseAnimation)
        where TIntent : default =>
        Task.FromResult(Stack is [.., TScreen shown] ? shown
            : ReplaceTopScreen<TScreen, TIntent>(intent, pushWithOpenAnimation, popWithCloseAnimation));
}
