namespace Corvantis.UI;

/// <summary>A screen of several screens, one of which is seen.</summary>
public abstract class TabBarScreen<TIntent> : UIScreen<TIntent>
{
    /// <summary>The object below which the tabs stand.</summary>
    public SceneObject? content;

    protected readonly List<UIScreenWithoutIntent> tabs = [];

    /// <summary>The scene's factory stands in for either while it is not set.</summary>
    protected IUIScreenTemplateProvider? ScreenTemplateProvider { get; set; }
    protected IUIScreenFactory? ScreenFactory { get; set; }

    public override void OnScreenLoading()
    {
        base.OnScreenLoading();
        SetupTabs();
    }

    /// <summary>The place to push the tabs.</summary>
    protected virtual void SetupTabs() { }

    /// <summary>Adds a tab; the first one is seen. It is no screen of the stack: closing it closes what lies on top there.</summary>
    public TScreen PushTab<TScreen, TTabIntent>(TTabIntent? intent) where TScreen : UIScreen<TTabIntent> =>
        PushTab<TScreen>(template => template.ScreenTemplateOverride(intent), screen => screen.SetIntent(intent));

    public TScreen PushTab<TScreen>() where TScreen : UIScreenWithoutIntent =>
        PushTab<TScreen>(static template => template.OverrideWithoutIntent(), static screen => screen.LoadWithoutIntent());

    /// <summary>Shows one tab; an index that no tab has shows none.</summary>
    public void SelectTab(int index)
    {
        for (var i = 0; i < tabs.Count; i++) tabs[i].Object.SetActive(i == index);
    }

    TScreen PushTab<TScreen>(Func<TScreen, SceneObject?> variant, Action<TScreen> load) where TScreen : UIScreenWithoutIntent
    {
        var template = ScreenTemplate.Choose(
            (ScreenTemplateProvider ?? UIScreenFactory.Instance!).GetTemplateFor(typeof(TScreen)), variant);
        var screen = (TScreen)(ScreenFactory ?? UIScreenFactory.Instance!).Create(template, content!)!;
        (screen.Parent, screen.Navigation) = (this, Navigation);
        tabs.Add(screen);
        if (tabs.Count > 1) screen.Object.SetActive(false);
        load(screen);
        return screen;
    }
}
