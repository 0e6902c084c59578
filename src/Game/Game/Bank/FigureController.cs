using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>
/// A slot of the bank. Shows its figure and lets the player drag it; listeners decide what happens on release.
/// </summary>
public sealed partial class FigureController : Component
{
    const float TurnSeconds = 0.3f;
    const float DealSeconds = 0.3f;
    const float ShakeSeconds = 0.28f;
    const float ShakeDegrees = 5;

    static readonly Curve dealCurve = new(new(0, 0, 0, 3.5f), new(0.65f, 1.06f), new(1, 1));
    static readonly Curve shake = new(new(0, 0), new(0.2f, 1), new(0.5f, -0.7f), new(0.75f, 0.3f), new(1, 0));

    /// <summary>The parent of the cell and tile views; rotates with the figure.</summary>
    public Rectangle tilesHolder = null!;
    public DraggedFigureEffect draggedEffect = null!;
    public Socket socketTemplate = null!;
    /// <summary>
    /// The token icon shown while the figure's rotation costs a token. Null until the game gets the rotate power-up.
    /// </summary>
    public FigureControllerRotateToken? undoToken;

    /// <summary>The views of the figure's cells in its initial rotation, indexed by column and row.</summary>
    Socket?[,] cellViews = new Socket?[0, 0];
    /// <summary>The same views, indexed by column and row in the current rotation.</summary>
    Socket?[,] rotatedCellViews = new Socket?[0, 0];
    Tween? rotationTween;
    bool inactive;
    BaseTile? leftmostTile;
    BaseTile? lowestTile;

    public FigureItem? FigureItem { get; private set; }
    public int Index { get; private set; }
    /// <summary>Whether the slot holds the figure of the single-tile power-up, which is displayed larger.</summary>
    public bool IsSingleTilePowerUp => FigureItem is { IsSingleTilePowerUp: true };
    /// <summary>The views of all tiles, including overlays.</summary>
    public List<BaseTile> Tiles { get; } = [];
    public bool IsEmpty => Tiles.Count == 0;

    /// <summary>Whether the figure is greyed out, usually because it does not fit anywhere.</summary>
    public bool Inactive
    {
        get => inactive;
        set
        {
            inactive = value;
            foreach (var tile in Tiles) tile.Inactive.Value = value;
        }
    }

    public void Initialize(int index)
    {
        Index = index;
        slotPosition = Rectangle.AnchoredPosition;
        ResetPosition();
    }

    /// <summary>
    /// Builds the views of a figure in its initial rotation, then applies the player's rotation. If the figure has no
    /// shape, the slot stays empty.
    /// </summary>
    public void PlaceNewFigure(FigureItem figureItem, Vector2 tileSize, ITileCreator tileCreator)
    {
        ClearTiles(destroyObjects: true);
        FigureItem = figureItem;
        if (figureItem.IsFigureItemEmpty) return;   // a placed figure loses its shape, but keeps its cells

        var cells = figureItem.Sockets!;
        var width = cells.GetLength(0);
        var height = cells.GetLength(1);
        cellViews = new Socket?[width, height];
        for (var y = height - 1; y >= 0; y--)
        {
            for (var x = 0; x < width; x++)
            {
                var cell = cells[x, y];
                if (cell.IsEmpty) continue;

                var fromCentre = new Vector2(x - (width - 1) / 2f, y - (height - 1) / 2f);
                cellViews[x, y] = CreateCell(cell, new(x, y), tileSize, fromCentre * tileSize, tileCreator);
            }
        }

        UpdateControllerRotation(animated: false);
        ResetPosition();
    }

    /// <summary>
    /// Empties the slot. Pass false for <paramref name="destroyObjects"/> if the tiles have moved to the board.
    /// </summary>
    public void ClearTiles(bool destroyObjects)
    {
        if (destroyObjects)
        {
            foreach (var tile in Tiles) tile.Object.Destroy();
        }
        Tiles.Clear();
        draggedEffect.HideAtOnce();

        foreach (var cell in cellViews) cell?.Object.Destroy();
        cellViews = new Socket?[0, 0];
        rotatedCellViews = cellViews;
        leftmostTile = null;
        lowestTile = null;
    }

    /// <summary>
    /// Returns the cell views in the same order as the figure's cells: top row first, in the current rotation.
    /// </summary>
    public IEnumerable<Socket> GetSocketsInOrder()
    {
        for (var y = rotatedCellViews.GetLength(1) - 1; y >= 0; y--)
        {
            for (var x = 0; x < rotatedCellViews.GetLength(0); x++)
            {
                if (rotatedCellViews[x, y] is { } cell) yield return cell;
            }
        }
    }

    /// <summary>
    /// Returns the world position of the cell in the lower left corner of the figure's bounding box. For an empty slot,
    /// this is far outside the board.
    /// </summary>
    public Vector3 GetMinimumCoordinate()
    {
        var x = leftmostTile?.Rectangle.WorldPosition.X ?? float.MaxValue;
        var y = lowestTile?.Rectangle.WorldPosition.Y ?? float.MaxValue;
        return new(x, y, 0);
    }

    /// <summary>Rotates the views to match the figure's current rotation.</summary>
    public void UpdateControllerRotation(bool animated)
    {
        var rotation = FigureItem!.GetFigureRotation();
        rotatedCellViews = Rotate<Socket?>.DoRotate(cellViews, rotation)!;

        rotationTween?.Kill();
        rotationTween = Tweens.Rotate(tilesHolder, RotationUtils.ToAngle(rotation), animated ? TurnSeconds : 0)
            .OnUpdate(_ => AlignAndSortTiles())
            .OnComplete(FindOutermostTiles);

        // The figure can be dragged before the tween has finished.
        AlignAndSortTiles();
        FindOutermostTiles();
    }

    /// <summary>Closes letter boxes that are not needed for any unfinished goal. Other tiles do not change.</summary>
    public void SetTilesGoalReached(IReadOnlyCollection<int> uncollectedTilesId, bool collectAnim)
    {
        foreach (var tile in Tiles)
        {
            if (!uncollectedTilesId.Contains(tile.GetData().Id)) tile.SetGoalReachedUIState(collectAnim);
        }
    }

    /// <summary>Highlights the cells of the figure that are over the given board cells.</summary>
    public void HighlightSockets(List<Coord> cells, Coord figureOffset)
    {
        foreach (var cell in cells)
        {
            var position = cell - figureOffset;
            var own = rotatedCellViews[position.X, position.Y];
            if (own is not null) own.IsHighlighted = true;
        }
    }

    public void DisableHighlight()
    {
        foreach (var cell in cellViews)
        {
            if (cell is not null) cell.IsHighlighted = false;
        }
    }

    public void UpdateShadow(TileShadowState state)
    {
        if (state == TileShadowState.Up) draggedEffect.Show(Tiles);
        else draggedEffect.Hide();

        foreach (var tile in Tiles) tile.SetShadow(state);
    }

    public void PlayPlaceAnimation()
    {
        foreach (var tile in Tiles) tile.PlayPlaceAnimation();
    }

    /// <summary>Plays the animation that makes a new figure grow into its slot.</summary>
    public void PlayDealAnimation()
    {
        Tweens.Kill(tilesHolder, complete: true);
        Tweens.Scale(tilesHolder, 1, DealSeconds).From(0).Ease(dealCurve);
    }

    /// <summary>Shakes the figure to show that it does not fit anywhere.</summary>
    public void Shake()
    {
        Tweens.Kill(tilesHolder, complete: true);
        // Picking up the figure completes all tweens of its tiles, and therefore this one.
        Tweens.Value(tilesHolder, () => Rectangle.RotationZ, z => Rectangle.RotationZ = z, ShakeDegrees, ShakeSeconds)
            .From(0)
            .Ease(shake);
    }

    /// <summary>
    /// Creates a copy of the rotation token in the same place, where it vanishes. Returns null if no token is shown.
    /// </summary>
    public Rectangle? CreateRotateIconClone(SceneObject parent)
    {
        if (undoToken is not { Object.ActiveSelf: true }) return null;

        var icon = undoToken.Instantiate(parent);
        icon.Rectangle.WorldPosition = undoToken.Rectangle.WorldPosition;
        icon.PlayAnimation();
        return icon.Rectangle;
    }

    /// <summary>Turns the slot into a static view of its figure.</summary>
    public void SetViewForEndGamePopup()
    {
        tilesHolder.LocalScale = Vector3.One;
        foreach (var animator in GetAllInChildren<Animator>(withInactive: true)) animator.Enabled = false;
        undoToken?.Object.Destroy();
        this.Destroy();
    }

    Socket CreateCell(SocketData data, Coord at, Vector2 tileSize, Vector2 position, ITileCreator tileCreator)
    {
        var cell = socketTemplate.Instantiate(tilesHolder.Object);
        cell.Initialize(data, at);
        PlaceInFigure(cell.Rectangle);

        foreach (var tileData in data.TilesData)
        {
            if (tileData is null) continue;

            var tile = tileCreator.CreateTile(tileData);
            tile.Object.SetParent(tilesHolder.Object);
            PlaceInFigure(tile.Rectangle);
            tile.SetVisibility(true);   // opens the tile without animation, if it is closed at first

            cell.SetTile(tile, setData: false);
            Tiles.Add(tile);
        }
        return cell;

        void PlaceInFigure(Rectangle view)
        {
            view.AnchorMin = new(0.5f);
            view.AnchorMax = new(0.5f);
            view.AnchoredPosition = position;
            view.SizeDelta = tileSize;
        }
    }

    /// <summary>
    /// Keeps the tiles upright while the figure rotates, and draws them column by column, each from top to bottom.
    /// Positions are rounded, so that they are equal within a row or column.
    /// </summary>
    void AlignAndSortTiles()
    {
        foreach (var tile in Tiles) tile.Rectangle.RotationZ = -tilesHolder.RotationZ;

        var sorted = Tiles
            .OrderBy(static tile => (int)(tile.Rectangle.WorldPosition.X * 100))
            .ThenByDescending(static tile => (int)(tile.Rectangle.WorldPosition.Y * 100));
        foreach (var tile in sorted) tile.Object.MoveLast();
    }

    void FindOutermostTiles()
    {
        leftmostTile = Tiles.MinBy(static tile => tile.Rectangle.WorldPosition.X);
        lowestTile = Tiles.MinBy(static tile => tile.Rectangle.WorldPosition.Y);
    }
}
