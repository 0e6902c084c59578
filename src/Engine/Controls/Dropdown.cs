using System.Numerics;

namespace Zorvane.Engine;

/// <summary>A control that shows the selected option and opens a list to choose another one.</summary>
public class Dropdown : Selectable, IPointerClick
{
    /// <summary>The sorting order of the open list among all canvases.</summary>
    public const int ListSortingOrder = 30000;

    readonly List<string> options = [];
    readonly List<DropdownItem> items = [];

    int selectedIndex;
    /// <summary>The open list, or null.</summary>
    SceneObject? list;
    SceneObject? blocker;

    static Dropdown() => Statics.OnReset(static () => OpenDropdown = null);

    /// <summary>The dropdown whose list is open, or null.</summary>
    internal static Dropdown? OpenDropdown { get; private set; }

    public readonly WiredEvent<int> Changed = new();

    /// <summary>
    /// The template of the list, which should be inactive. The open list is a child of the dropdown. The items are
    /// added to the list's scroll view if it has one, otherwise to the list itself.
    /// </summary>
    public SceneObject? ListTemplate;

    /// <summary>The template of an item, which should be inactive. It can be part of the list template.</summary>
    public DropdownItem? ItemTemplate;

    /// <summary>The label that shows the selected option.</summary>
    public TextLabel? Caption;

    public IReadOnlyList<string> Options => options;
    public string SelectedText => selectedIndex < options.Count ? options[selectedIndex] : "";
    public bool IsOpen => list is not null;

    /// <summary>The index of the selected option, or 0 if there are no options.</summary>
    public int Value
    {
        get => selectedIndex;
        set
        {
            var previousIndex = selectedIndex;
            SetSilently(value);
            if (selectedIndex != previousIndex) Changed.Invoke(selectedIndex);
        }
    }

    /// <summary>Selects the option with this or the nearest index, without raising <see cref="Changed"/>.</summary>
    public void SetSilently(int value)
    {
        selectedIndex = Math.Clamp(value, 0, Math.Max(options.Count - 1, 0));
        ShowCaption();
    }

    public void ClearOptions()
    {
        options.Clear();
        SetSilently(0);
    }

    public void AddOptions(IEnumerable<string> texts)
    {
        options.AddRange(texts);
        ShowCaption();
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (Accepts(e)) Open();
    }

    public void Open()
    {
        var canOpen = options.Count > 0 && IsActiveAndEnabled && IsInteractable();
        if (IsOpen || !canOpen) return;
        if (!ListTemplate.Alive() || !ItemTemplate.Alive() || Canvas.Of(this) is not { } canvas) return;

        OpenDropdown?.Close();
        OpenDropdown = this;

        list = CreateList(ListTemplate);
        for (var i = 0; i < options.Count; i++) AddItem(i);
        blocker = CreateBlocker(canvas.Root);
        DropdownPlacement.Place(list, canvas.Root);

        var selectedItem = items[selectedIndex];
        Focus.Set(selectedItem.Toggle);
        list.GetInChildren<ScrollView>()?.ScrollIntoView(selectedItem.Rectangle);
    }

    public void Close()
    {
        if (list is not { } openList) return;

        var hadFocus = Focus.Current is { } focused && focused.Object.IsIn(openList);
        list = null;
        if (OpenDropdown == this) OpenDropdown = null;
        items.Clear();

        DestroyList(openList);
        blocker.Destroy();
        if (hadFocus) Focus.Set(this);
    }

    /// <summary>First step of opening: creates and shows the list, without its items.</summary>
    protected virtual SceneObject CreateList(SceneObject template)
    {
        var newList = template.Instantiate(Object);
        SetSortingOrder(newList, ListSortingOrder);
        newList.SetActive(true);
        return newList;
    }

    /// <summary>Second step, called for each option: creates an item, without its text.</summary>
    protected virtual DropdownItem CreateItem(DropdownItem template)
    {
        var scrolledContent = list?.GetInChildren<ScrollView>()?.Content;
        var item = template.Instantiate(scrolledContent?.Object ?? list);
        item.Object.SetActive(true);
        return item;
    }

    /// <summary>
    /// Third step: creates an invisible object that covers everything behind the list and closes the list when clicked.
    /// </summary>
    protected virtual SceneObject CreateBlocker(Canvas root)
    {
        var cover = SceneObject.Create("Blocker", root.Object);
        cover.Rectangle.AnchorMin = Vector2.Zero;
        cover.Rectangle.AnchorMax = Vector2.One;
        cover.Rectangle.SizeDelta = Vector2.Zero;
        SetSortingOrder(cover, ListSortingOrder - 1);

        var image = cover.Add<Image>();
        image.Color = default;
        image.RepeatsInMargins = true;   // a click beside the viewport also closes the list
        cover.Add<Button>().Clicked.Add(Close);
        return cover;
    }

    protected virtual void DestroyList(SceneObject list) => list.Destroy();

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        ShowCaption();
    }

    protected internal override void OnDisabled()
    {
        Close();
        base.OnDisabled();
    }

    protected internal override void CopyFrom(Component source)
    {
        base.CopyFrom(source);
        var from = (Dropdown)source;
        options.AddRange(from.options);
        selectedIndex = from.selectedIndex;
    }

    /// <summary>
    /// Handles a key while the list is open. Returns true if the key has been consumed and nothing else may respond to
    /// it.
    /// </summary>
    internal bool HandleKey(Key key)
    {
        switch (key)
        {
            case Key.Escape:
                Close();
                return true;   // otherwise the key would also close the screen
            case Key.Return:
                if (FocusedIndex >= 0) Choose(FocusedIndex);
                break;
            case Key.Up or Key.Left:
                MoveFocus(step: -1);
                break;
            case Key.Down or Key.Right:
                MoveFocus(step: 1);
                break;
        }
        return false;
    }

    /// <summary>The index of the focused item in the open list, or -1.</summary>
    int FocusedIndex => items.FindIndex(static item => item.Toggle.Alive() && item.Toggle == Focus.Current);

    void AddItem(int index)
    {
        var item = CreateItem(ItemTemplate!);
        items.Add(item);
        if (item.Text is not null) item.Text.Text = options[index];
        if (item.Toggle is not { } toggle) return;

        toggle.SetSilently(index == selectedIndex);
        // A click on the selected item turns its toggle off, which also means that the player has chosen this item.
        toggle.Changed.Add(_ => Choose(index));
    }

    void Choose(int index)
    {
        Value = index;
        Close();
    }

    /// <summary>Moves the focus from the focused item to the next one that is not hidden, if there is one.</summary>
    /// <param name="step">1 to move down, -1 to move up.</param>
    void MoveFocus(int step)
    {
        var from = FocusedIndex;
        if (from < 0) return;

        for (var i = from + step; i >= 0 && i < items.Count; i += step)
        {
            if (items[i].Toggle is not { IsActiveAndEnabled: true } toggle) continue;

            Focus.Set(toggle);
            list!.GetInChildren<ScrollView>()?.ScrollIntoView(toggle.Rectangle);
            return;
        }
    }

    void ShowCaption()
    {
        if (Caption.Alive()) Caption.Text = SelectedText;
    }

    static void SetSortingOrder(SceneObject o, int order)
    {
        var canvas = o.Get<Canvas>() ?? o.Add<Canvas>();
        canvas.OverrideSorting = true;
        canvas.SortingOrder = order;
    }
}
