using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>
/// The figures in the bank's slots, and the number of banks dealt. An empty slot contains a figure without a shape.
/// </summary>
public sealed class FigureBank(
    FigureController[] figureControllers,
    ITileCreator tileCreator,
    IFigurePlacementValidator figurePlacementValidator,
    int bankNumber,
    Vector2 tileSize,
    IRemoteConfig remoteConfig)
{
    readonly FigureItem[] figureItems = [.. figureControllers.Select(static _ => new FigureItem(0, ""))];
    readonly bool greysOutUnplaceableFigures = remoteConfig.GetBool("indicate_not_placeable_shape");

    /// <summary>The number of banks dealt in this game so far.</summary>
    public int BankNumber { get; set; } = bankNumber;

    /// <summary>Raised after each bank is dealt, with the new bank number.</summary>
    public event Action<int>? OnBankNumberChanged;

    public FigureItem[] FigureItems() => figureItems;
    public FigureItem[] GetSaveData() => figureItems;

    /// <summary>
    /// Deals a new bank. If there are fewer figures than slots, the remaining slots keep their current figures.
    /// </summary>
    public void SpawnNextFigureBank(
        IReadOnlyList<FigureItem> figuresToSpawn, IReadOnlyCollection<int> uncollectedTilesIds)
    {
        var count = Math.Min(figuresToSpawn.Count, figureItems.Length);
        for (var i = 0; i < count; i++) SpawnFigure(i, figuresToSpawn[i], uncollectedTilesIds);
        RefreshFigureStates();

        BankNumber++;
        OnBankNumberChanged?.Invoke(BankNumber);
    }

    /// <summary>Restores the figures of a saved game in a new bank.</summary>
    public void LoadFigures(FigureItem[] newFigureItems, IReadOnlyCollection<int> uncollectedTilesIds)
    {
        for (var i = 0; i < figureItems.Length; i++)
        {
            var figure = newFigureItems.ElementAtOrDefault(i);
            if (figure is null)
            {
                figureControllers[i].ClearTiles(destroyObjects: true);
                continue;
            }

            figure.ResetRotationToInitial();
            SpawnFigure(i, figure, uncollectedTilesIds);
        }
        RefreshFigureStates();
    }

    /// <summary>Greys out figures that do not fit anywhere, if this is enabled in remote config.</summary>
    public void RefreshFigureStates()
    {
        for (var i = 0; i < figureItems.Length; i++)
        {
            var view = figureControllers[i];
            var isPlaceable = !view.IsEmpty && IsPlaceable(figureItems[i]);
            view.Inactive = greysOutUnplaceableFigures && !isPlaceable;
        }
    }

    public bool IsAllFiguresEmpty() => Array.TrueForAll(figureItems, static figure => figure.IsFigureItemEmpty);

    public bool IsAnyFigurePlaceable() => Array.Exists(figureItems, IsPlaceable);

    bool IsPlaceable(FigureItem figure) => !figure.IsFigureItemEmpty && figurePlacementValidator.CanPlaceFigure(figure);

    void SpawnFigure(int slot, FigureItem figure, IReadOnlyCollection<int> uncollectedTilesIds)
    {
        figureItems[slot] = figure;
        var view = figureControllers[slot];
        view.PlaceNewFigure(figure, tileSize, tileCreator);
        view.SetTilesGoalReached(uncollectedTilesIds, collectAnim: false);

        // Some tiles show a part of an image that covers the whole board: the part for the cell where they belong.
        foreach (var cell in view.GetSocketsInOrder())
        {
            var target = figure.TargetCoord + cell.Coordinate;
            TileMapper.SetPosInChildren(cell.Tile, target);
            TileMapper.SetPosInChildren(cell.OverlayTile, target);
        }
    }
}
