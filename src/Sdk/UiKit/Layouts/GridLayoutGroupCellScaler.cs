/// <summary>Scales the cells of a grid to fill its width, keeping their aspect ratio.</summary>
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
