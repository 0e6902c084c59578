namespace Zorvane.Scripts.LevelEditor;

/// <summary>A dropdown that raises events while its list is created and destroyed.</summary>
public sealed class DropdownCallbacks : Dropdown
{
    /// <summary>A row of the open list.</summary>
    public readonly record struct ItemWrapper(SceneObject Object, Toggle Toggle, TextLabel Text);

    /// <summary>The rows for which <see cref="OnItemCreated"/> has not been raised yet.</summary>
    readonly List<ItemWrapper> pendingItems = [];
    /// <summary>Whether <see cref="OnDropdownListCreated"/> will be raised in the next frame.</summary>
    bool isListNew;

    // The events in the order in which they are raised.

    /// <summary>Raised when the list has been created but has no rows yet.</summary>
    public event Action? OnCreateDropdownList;
    /// <summary>Raised for each row when it has been created but has no text yet.</summary>
    public event Action<ItemWrapper>? OnCreateItem;
    /// <summary>Raised for each row when all of them are complete.</summary>
    public event Action<ItemWrapper>? OnItemCreated;
    /// <summary>
    /// Raised in the next frame, when the dropdown has placed its list and focused the selected row. Subscribers can
    /// then set the focus themselves.
    /// </summary>
    public event Action? OnDropdownListCreated;
    /// <summary>Raised when the list has been closed.</summary>
    public event Action? OnDestroyDropdownList;

    protected override SceneObject CreateList(SceneObject template)
    {
        var list = base.CreateList(template);
        isListNew = true;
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
        isListNew = false;
        OnDestroyDropdownList?.Invoke();
    }

    protected override void OnFrame()
    {
        if (!isListNew) return;

        isListNew = false;
        OnDropdownListCreated?.Invoke();
    }
}
