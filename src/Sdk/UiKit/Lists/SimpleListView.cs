namespace Corvantis.UI;

/// <summary>Shows models in rows.</summary>
public interface IListView<TCell, TModel>
{
    void SetItems(IReadOnlyList<TModel> items);
    /// <summary>Shows other models in the rows that are there.</summary>
    void RefreshItems(IReadOnlyList<TModel> items);
    void RefreshItems();
    IReadOnlyList<TCell> Cells { get; }
}

/// <summary>A part of a screen that makes one row for each model, from a template that stands outside of the list.</summary>
public class SimpleListView<TCell, TModel> : IListView<TCell, TModel> where TCell : ListViewCell<TModel>
{
    /// <summary>Holds the rows, and nothing else that is to stay.</summary>
    public SceneObject? content;
    public TCell? cellTemplate;

    readonly List<TCell> cells = [];
    protected IReadOnlyList<TModel> items = [];

    public SceneObject Content => content!;
    public virtual IReadOnlyList<TCell> Cells => cells;

    /// <summary>The rows have their places at once, so that the owner can scroll to one of them.</summary>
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

    /// <summary>Rows beyond the last model keep what they show. When rows are missing the list is made anew.</summary>
    public virtual void RefreshItems()
    {
        if (items.Count > cells.Count) SetItems(items);
        else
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
