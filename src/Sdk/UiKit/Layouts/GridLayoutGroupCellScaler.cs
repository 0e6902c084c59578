/// <summary>
/// Scales the cells of a grid, keeping their aspect ratio, so that a full row fills the width. The grid must have no
/// spacing or padding.
/// </summary>
[Requires(typeof(GridGroup))]
public sealed class GridLayoutGroupCellScaler : ScreenAdapter
{
    protected override void Adapt()
    {
        UIHelpers.RebuildLayout(Rectangle);
        var grid = Get<GridGroup>()!;
        var width = Rectangle.Size.X / grid.Columns;
        if (width > 0 && grid.CellSize.X > 0) grid.CellSize *= width / grid.CellSize.X;
    }
}
