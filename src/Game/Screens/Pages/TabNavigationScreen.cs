namespace Zorvane.Scripts.Screens;

/// <summary>A screen stack for the pages within a tab.</summary>
public class TabNavigationScreen : NavigationScreen
{
    [Inject]
    void Construct(IUIScreenFactory screenFactory) => ScreenFactory = screenFactory;

    protected override void OnEnabled() => ScreenPushed += ScreenShownHelper.ScreenShown;
    protected override void OnDisabled() => ScreenPushed -= ScreenShownHelper.ScreenShown;

    /// <summary>
    /// Opens a page while the previous one is still closing. If the page is already on top, returns it instead.
    /// </summary>
    public override Task<TScreen> NavigateTo<TScreen, TIntent>(
        TIntent? intent, bool pushWithOpenAnimation, bool popWithCloseAnimation)
        where TIntent : default
    {
        var screen = Stack is [.., TScreen shown]
            ? shown
            : ReplaceTopScreen<TScreen>(intent, pushWithOpenAnimation, popWithCloseAnimation);
        return Task.FromResult(screen);
    }
}
