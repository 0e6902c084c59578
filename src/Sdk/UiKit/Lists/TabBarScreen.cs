namespace Corvantis.UI;

/// <summary>A screen with tabs. Each tab is itself a screen, and at most one tab is visible at a time.</summary>
public abstract class TabBarScreen<TIntent> : UIScreen<TIntent>
{
    /// <summary>The parent object of the tabs.</summary>
    public SceneObject? content;

    protected readonly List<UIScreenWithoutIntent> tabs = [];

    /// <summary>Provides the templates of the tabs. If null, the scene's factory is used.</summary>
    protected IUIScreenTemplateProvider? ScreenTemplateProvider { get; set; }
    /// <summary>Creates the tabs. If null, the scene's factory is used.</summary>
    protected IUIScreenFactory? ScreenFactory { get; set; }

    public override void OnScreenLoading()
    {
        base.OnScreenLoading();
        SetupTabs();
    }

    /// <summary>Override this to add the tabs.</summary>
    protected virtual void SetupTabs() { }

    /// <summary>
    /// Adds a tab. The first tab is visible, the others are hidden. Do not call <c>Close</c> on a tab: it would close
    /// the top screen of the navigation stack instead.
    /// </summary>
    public TScreen PushTab<TScreen, TTabIntent>(TTabIntent? intent) where TScreen : UIScreen<TTabIntent> =>
        PushTabWith<TScreen>(intent);

    public TScreen PushTab<TScreen>() where TScreen : UIScreenWithoutIntent => PushTabWith<TScreen>(intent: null);

    /// <summary>Shows one tab and hides the others. An invalid index hides all tabs.</summary>
    public void SelectTab(int index)
    {
        for (var i = 0; i < tabs.Count; i++) tabs[i].Object.SetActive(i == index);
    }

    TScreen PushTabWith<TScreen>(object? intent) where TScreen : UIScreenWithoutIntent
    {
        var templates = ScreenTemplateProvider ?? UIScreenFactory.Instance!;
        var template = ScreenTemplate.Choose<TScreen>(templates.GetTemplateFor(typeof(TScreen)), intent);

        var factory = ScreenFactory ?? UIScreenFactory.Instance!;
        var screen = (TScreen)factory.Create(template, content!)!;
        screen.Parent = this;
        screen.Navigation = Navigation;

        tabs.Add(screen);
        if (tabs.Count > 1) screen.Object.SetActive(false);
        screen.LoadWith(intent);
        return screen;
    }
}
