namespace Zorvane.Scripts.LevelEditor;

/// <summary>Filters the open list of a dropdown as the user types.</summary>
public sealed class DropdownSearch : Component
{
    public DropdownCallbacks dropdownCallbacks = null!;
    /// <summary>Shown while the list is open.</summary>
    public SceneObject searchVisibility = null!;
    public TextField searchInput = null!;
    /// <summary>Shown when no row matches.</summary>
    public SceneObject nothingFound = null!;

    readonly List<DropdownCallbacks.ItemWrapper> items = [];

    protected override void OnCreated()
    {
        dropdownCallbacks.OnCreateDropdownList += () => ResetSearch(shown: true);
        dropdownCallbacks.OnItemCreated += items.Add;
        dropdownCallbacks.OnDropdownListCreated += () => Focus.Set(searchInput);
        dropdownCallbacks.OnDestroyDropdownList += () => ResetSearch(shown: false);
        searchInput.Changed.Add(Filter);
        searchInput.Submitted.Add(_ => FocusFirst());
    }

    void ResetSearch(bool shown)
    {
        searchVisibility.SetActive(shown);
        items.Clear();
        searchInput.Text = "";
    }

    /// <summary>Shows only the matching rows. Scrolls to the top, because Return focuses the first match.</summary>
    void Filter(string text)
    {
        var list = dropdownCallbacks.GetInChildren<ScrollView>();
        if (list is not null) list.VerticalPosition = 1;

        foreach (var (line, _, label) in items)
        {
            line.SetActive(label.Text.Contains(text, StringComparison.OrdinalIgnoreCase));
        }
        nothingFound.SetActive(items.Count > 0 && !items.Exists(static item => item.Object.ActiveSelf));
    }

    void FocusFirst()
    {
        var first = items.FindIndex(static item => item.Object.ActiveSelf);
        if (first >= 0) Focus.Set(items[first].Toggle);
    }
}
