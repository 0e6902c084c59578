namespace Zorvane.UI;

/// <summary>Puts a divider between every two rows. <see cref="Reset"/> it before it is filled again.</summary>
public class ListViewWithDivider<TCell, TModel> : SimpleListView<TCell, TModel> where TCell : ListViewCell<TModel>
{
    public SceneObject? dividerTemplate;

    int numberOfCellsSpawned;

    public void Reset() => numberOfCellsSpawned = 0;

    /// <summary>Rows that are made anew get new dividers, too.</summary>
    public override void RefreshItems()
    {
        if (items.Count > Cells.Count) Reset();
        base.RefreshItems();
    }

    protected override TCell CreateCell()
    {
        var cell = base.CreateCell();
        if (++numberOfCellsSpawned < items.Count) dividerTemplate!.Instantiate(Content);
        return cell;
    }
}
