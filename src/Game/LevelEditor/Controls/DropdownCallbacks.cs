namespace Zorvane.Scripts.LevelEditor;

/// <summary>A dropdown that raises events while its list is created and destroyed.</summary>
public sealed class DropdownCallbacks : Dropdown
{
    /// <summary>A row of the open list.</summary>
    public readonly record struct ItemWrapper(SceneObject Object, Toggle Toggle, TextLabel Text);

    /// <summary>The rows that have no text yet.</summary>
    readonly List<ItemWrapper> pendingItems = [];
    /// <summary>Whether the list has just been created, so that the next frame reports it.</summary>
    bool creatingDropdownList;

    public event Action? OnCreateDropdownList;
    /// <summary>
    /// Raised in the next frame, when the dropdown has placed its list and focused the selected row. Subscribers can
    /// then set the focus themselves.
    /// </summary>
    public event Action? OnDropdownListCreated;
    public event Action? OnDestroyDropdownList;
    /// <summary>Raised when a row has been created but has no text yet.</summary>
    public event Action<ItemWrapper>? OnCreateItem;
    /// <summary>Raised once a row is complete.</summary>
    public event Action<ItemWrapper>? OnItemCreated;

    protected override SceneObject CreateList(SceneObject template)
    {
        var list = base.CreateList(template);
        creatingDropdownList = true;
        OnCreateDropdownList?.Invoke();
        return list;
    }

    protected override DropdownItem CreateItem(DropdownItem template)
    {
        var item = base.CreateItem(template);
        var wrapper = new ItemWrapper(item.Object, item.Toggle!, item.Text!);
        pendingItems.Add(wrapper);
        OnCreateItem?.Invoke(wrapper);
        return item;
    }

    /// <summary>The dropdown creates its blocker after the rows, so all of them have their text by now.</summary>
    protected override SceneObject CreateBlocker(Canvas root)
    {
        var blocker = base.CreateBlocker(root);
        foreach (var item in pendingItems) OnItemCreated?.Invoke(item);
        pendingItems.Clear();
        return blocker;
    }

    protected override void DestroyList(SceneObject list)
    {
        base.DestroyList(list);
        creatingDropdownList = false;
        OnDestroyDropdownList?.Invoke();
    }

    protected override void OnFrame()
    {
        if (!creatingDropdownList) return;

        creatingDropdownList = false;
        OnDropdownListCreated?.Invoke();
    }
}
