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

    /// <summary>
    /// Shows the matching rows and links them for the arrow keys. Scrolls to the top, because Return focuses the first
    /// match.
    /// </summary>
    void Filter(string text)
    {
        var list = dropdownCallbacks.GetInChildren<ScrollView>();
        if (list is not null) list.VerticalPosition = 1;

        Toggle? previous = null;
        foreach (var (line, toggle, label) in items)
        {
            var isFound = label.Text.Contains(text, StringComparison.CurrentCultureIgnoreCase);
            line.SetActive(isFound);
            if (!isFound) continue;

            toggle.Links = toggle.Links with { Up = previous, Left = previous, Down = null, Right = null };
            if (previous is not null) previous.Links = previous.Links with { Down = toggle, Right = toggle };
            previous = toggle;
        }
        nothingFound.SetActive(previous is null && items.Count > 0);
    }

    void FocusFirst()
    {
        var first = items.FindIndex(static item => item.Object.ActiveSelf);
        if (first >= 0) Focus.Set(items[first].Toggle);
    }
}
