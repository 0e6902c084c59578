namespace Corvantis.UI;

/// <summary>A list that displays one model per cell.</summary>
public interface IListView<TCell, TModel>
{
    void SetItems(IReadOnlyList<TModel> items);
    /// <summary>Displays the given models, reusing the existing cells if there are enough.</summary>
    void RefreshItems(IReadOnlyList<TModel> items);
    void RefreshItems();
    IReadOnlyList<TCell> Cells { get; }
}

/// <summary>
/// A list that creates a cell for each model. The cell template must not be a child of <see cref="Content"/>, because
/// clearing the list would destroy it.
/// </summary>
public class SimpleListView<TCell, TModel> : IListView<TCell, TModel> where TCell : ListViewCell<TModel>
{
    /// <summary>The parent object of the cells. Clearing the list destroys all of its children.</summary>
    public SceneObject? content;
    public TCell? cellTemplate;

    readonly List<TCell> cells = [];
    protected IReadOnlyList<TModel> items = [];

    public SceneObject Content => content!;
    public virtual IReadOnlyList<TCell> Cells => cells;

    /// <summary>Creates the cells and updates the layout immediately, so that the owner can scroll to a cell.</summary>
    public virtual void SetItems(IReadOnlyList<TModel> items)
    {
        Clear();
        this.items = items;

        for (var i = 0; i < items.Count; i++)
        {
            var cell = CreateCell();
            cell.SetModel(i, items[i]);
            cells.Add(cell);
        }

        UIHelpers.RebuildLayout(Content.Rectangle);
    }

    public virtual void RefreshItems(IReadOnlyList<TModel> items)
    {
        this.items = items;
        RefreshItems();
    }

    /// <summary>
    /// Updates the existing cells. If there are more cells than models, the surplus cells are left unchanged. If there
    /// are fewer, all cells are recreated.
    /// </summary>
    public virtual void RefreshItems()
    {
        if (items.Count > cells.Count)
        {
            SetItems(items);
            return;
        }

        for (var i = 0; i < items.Count; i++) cells[i].SetModel(i, items[i]);
    }

    public void Clear()
    {
        for (var i = Content.Children.Count - 1; i >= 0; i--) Content.Children[i].Destroy();
        cells.Clear();
        items = [];
    }

    protected virtual TCell CreateCell() => cellTemplate!.Instantiate(Content);
}
