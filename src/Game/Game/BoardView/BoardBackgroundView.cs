using System.Numerics;

namespace Zorvane.Scripts.Game.BoardModule.Views;

/// <summary>
/// The background of the cells. Adjacent cells of the same colour share one surface; thin gaps separate the surfaces.
/// </summary>
public sealed class BoardBackgroundView : Component
{
    /// <summary>The gap between two surfaces, as a fraction of the cell size.</summary>
    const float Padding = 11 / 128f;

    public BoardUnderlaySlabView lightTemplate = null!;
    public BoardUnderlaySlabView darkTemplate = null!;

    IBoardModel boardModel = null!;

    [Inject]
    public void Construct(IBoardModel boardModel) => this.boardModel = boardModel;

    public void Initialize(FieldController fieldController)
    {
        foreach (var old in Object.Children) old.Destroy();
        var cells = boardModel.BoardConfig.Sockets;
        for (var y = 0; y < cells.GetLength(0); y++)
        {
            for (var x = 0; x < cells.GetLength(1); x++)
            {
                if (GetTemplate(cells[y, x]) is { } template) CreateSlab(template, cells, x, y, fieldController.TileSize);
            }
        }
    }

    void CreateSlab(BoardUnderlaySlabView template, int[,] cells, int x, int y, Vector2 tile)
    {
        var slab = template.Instantiate(Object);
        slab.Name = $"BoardUnderlaySlabView_matrix{x}x{y}";
        var padding = tile * Padding;
        var size = tile;
        if (!boardModel.HasNeighborOnRightWithValue(cells, y, x, cells[y, x])) size.X -= padding.X;
        if (!boardModel.HasNeighborBelowWithValue(cells, y, x, cells[y, x])) size.Y -= padding.Y;
        slab.Initialize(new Vector2(x, y) * tile + padding / 2, size);
        slab.Get<Image>()!.Sprite = Look.Tiles.CellBackground(FindOuterCorners(cells, x, y));
    }

    /// <summary>
    /// Returns flags for those corners of a cell that are also outer corners of its surface. They are rounded, because
    /// square corners would stick out from behind the cell.
    /// </summary>
    static int FindOuterCorners(int[,] cells, int x, int y)
    {
        var corners = 0;
        for (var corner = 0; corner < 4; corner++)
        {
            if (!IsSameSurface(x + (corner % 2 == 0 ? -1 : 1), y) && !IsSameSurface(x, y + (corner < 2 ? -1 : 1))) corners |= 1 << corner;
        }
        return corners;

        bool IsSameSurface(int toX, int toY) =>
            toX >= 0 && toX < cells.GetLength(1) && toY >= 0 && toY < cells.GetLength(0) && cells[toY, toX] == cells[y, x];
    }

    BoardUnderlaySlabView? GetTemplate(int kind) => kind switch
    {
        BoardConfig.Dark => darkTemplate,
        BoardConfig.Light => lightTemplate,
        _ => null,
    };
}
