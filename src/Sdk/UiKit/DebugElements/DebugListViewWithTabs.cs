namespace Corvantis.UI.DebugElements;

/// <summary>A tabbed list of debug controls.</summary>
public sealed partial class DebugListViewWithTabs
{
    public sealed class DebugListView : SimpleListView<ElementView, IElementModel>;

    public Rectangle? tabContent;
    public ButtonElementView? tabButtonTemplate;
    public DebugListView listView = new();

    readonly List<Button> tabModels = [];
    Dictionary<string, List<IElementModel>> tabToModelsList = [];
    string currentTab = "";

    public string CurrentTab
    {
        get => currentTab;
        set => ChangeTab(value);
    }

    /// <summary>
    /// Creates a tab for each entry and selects the first tab. <paramref name="models"/> must not be empty.
    /// </summary>
    public void BindModelsToTab(Dictionary<string, List<IElementModel>> models)
    {
        tabToModelsList = models;
        foreach (var name in models.Keys)
        {
            var tab = new Button { LabelText = name, OnClick = () => ChangeTab(name) };
            tabButtonTemplate!.Instantiate(tabContent!.Object).SetModel(tab);
            tabModels.Add(tab);
        }
        ChangeTab(models.Keys.First());
    }

    public void ChangeTab(string tabName)
    {
        currentTab = tabName;
        listView.SetItems(tabToModelsList[tabName]);
        foreach (var tab in tabModels) tab.Interactable = tab.LabelText != tabName;
    }

    /// <summary>
    /// Removes all tabs and rows. Also clears the dictionary that was passed to <see cref="BindModelsToTab"/>.
    /// </summary>
    public void Clear()
    {
        listView.Clear();
        tabToModelsList.Clear();
        foreach (var tab in tabContent!.Object.Children.ToArray()) tab.Destroy();
        tabModels.Clear();
    }

    public void RefreshCurrentTabItems() => listView.RefreshItems();

    public void RefreshCurrentTabItems(IReadOnlyList<IElementModel> items) => listView.RefreshItems(items);
}
