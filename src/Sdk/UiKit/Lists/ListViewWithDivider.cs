namespace Zorvane.UI;

/// <summary>
/// A list with dividers between its rows. Call <see cref="Reset"/> before setting items again, or dividers are missing.
/// </summary>
public class ListViewWithDivider<TCell, TModel> : SimpleListView<TCell, TModel> where TCell : ListViewCell<TModel>
{
    public SceneObject? dividerTemplate;

    int cellsSinceReset;

    /// <summary>Makes the next row count as the first one.</summary>
    public void Reset() => cellsSinceReset = 0;

    /// <summary>Updates the rows. If they have to be recreated, the dividers are recreated as well.</summary>
    public override void RefreshItems()
    {
        if (items.Count > Cells.Count) Reset();
        base.RefreshItems();
    }

    protected override TCell CreateCell()
    {
        var cell = base.CreateCell();
        cellsSinceReset++;
        var isLastRow = cellsSinceReset >= items.Count;
        if (!isLastRow) dividerTemplate!.Instantiate(Content);
        return cell;
    }
}
