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
                var template = GetTemplate(cells[y, x]);
                if (template is not null) CreateSlab(template, cells, x, y, fieldController.TileSize);
            }
        }
    }

    void CreateSlab(BoardUnderlaySlabView template, int[,] cells, int x, int y, Vector2 tileSize)
    {
        var slab = template.Instantiate(Object);
        slab.Name = $"BoardUnderlaySlabView_matrix{x}x{y}";

        var kind = cells[y, x];
        var padding = tileSize * Padding;
        var size = tileSize;
        if (!boardModel.HasNeighborOnRightWithValue(cells, y, x, kind)) size.X -= padding.X;
        if (!boardModel.HasNeighborBelowWithValue(cells, y, x, kind)) size.Y -= padding.Y;
        slab.Initialize(new Vector2(x, y) * tileSize + padding / 2, size);

        var outerCorners = FindOuterCorners(cells, x, y);
        slab.Get<Image>()!.Sprite = Look.Tiles.CellBackground(outerCorners);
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
            var neighbourX = corner % 2 == 0 ? x - 1 : x + 1;
            var neighbourY = corner < 2 ? y - 1 : y + 1;
            var isOuter = !IsSameSurface(neighbourX, y) && !IsSameSurface(x, neighbourY);
            if (isOuter) corners |= 1 << corner;
        }
        return corners;

        bool IsSameSurface(int otherX, int otherY)
        {
            var isOnBoard = otherX >= 0 && otherX < cells.GetLength(1) && otherY >= 0 && otherY < cells.GetLength(0);
            return isOnBoard && cells[otherY, otherX] == cells[y, x];
        }
    }

    BoardUnderlaySlabView? GetTemplate(int kind) => kind switch
    {
        BoardConfig.Dark => darkTemplate,
        BoardConfig.Light => lightTemplate,
        _ => null,
    };
}
