using System.Text;

namespace Zorvane.Scripts.Managers.TilesCollect;

/// <summary>
/// Adds the special tiles of a level to new figures. The order and number of random draws must not change, because the
/// same seed and moves must always give the same tiles.
/// </summary>
public sealed class TilesCollectFigureProcessor : AbstractFiguresProcessor
{
    /// <summary>
    /// If a bank gets at most this many special tiles, each goes into a different figure. More are spread evenly.
    /// </summary>
    const int OnePerFigureLimit = 3;
    const string SingleCell = "1";

    readonly IReadOnlyDictionary<int, float> figuresWithTilesCollectProbabilities;
    readonly Dictionary<int, float> defaultTilesCollectProbabilities = [];
    readonly bool shouldGenerateOnlyUncollectedTiles;
    readonly WinConditions? winConditions;

    /// <summary>The special tiles to choose from for the current bank, with their weights.</summary>
    readonly Dictionary<int, float> available = [];
    /// <summary>Those of the available tiles that can lie below the tile being placed.</summary>
    readonly Dictionary<int, float> fitting = [];
    readonly StringBuilder stringBuilder = new();

    /// <param name="counts">The possible numbers of special tiles per bank, with their weights.</param>
    /// <param name="tiles">
    /// The special tiles to choose from. Unknown tiles are skipped. So are big tiles, because they do not fit into a
    /// single cell.
    /// </param>
    public TilesCollectFigureProcessor(
        IReadOnlyDictionary<int, float> counts,
        IEnumerable<TileProbability> tiles,
        bool onlyUncollected,
        WinConditions? winConditions)
    {
        figuresWithTilesCollectProbabilities = counts;
        shouldGenerateOnlyUncollectedTiles = onlyUncollected;
        this.winConditions = winConditions;
        foreach (var (id, weight) in tiles)
        {
            var isUsable = TilesConfig.FindTileDataById(id) is { Type: not TileType.Big };
            if (isUsable) defaultTilesCollectProbabilities[id] = weight;
        }
    }

    public override void ProcessFigures(FigureItem[] items, Random gameRandomGenerator, ITilesCollectState? state)
    {
        if (figuresWithTilesCollectProbabilities.Count == 0)
        {
            throw new InvalidOperationException("No FiguresWithTileProb have been defined, won't process any figures.");
        }

        var count = figuresWithTilesCollectProbabilities.GetRandomElement(gameRandomGenerator);
        if (count <= 0) return;

        UpdateAvailableTiles(state);
        if (available.Count == 0) return;

        if (count > OnePerFigureLimit) Spread(count, items, gameRandomGenerator);
        else PlaceOnePerFigure(count, items, gameRandomGenerator);
    }

    void UpdateAvailableTiles(ITilesCollectState? state)
    {
        var goals = winConditions?.Collect;
        var isLimited = shouldGenerateOnlyUncollectedTiles && goals is not null && state is not null;
        available.Clear();
        foreach (var (id, weight) in defaultTilesCollectProbabilities)
        {
            if (!isLimited || IsUncollected(id, goals!, state!)) available.Add(id, weight);
        }
        LogAvailableTiles(isLimited);
    }

    static bool IsUncollected(int id, Dictionary<int, int> goals, ITilesCollectState state) =>
        goals.TryGetValue(id, out var required) && state.GetCollectedTilesAmount(id) < required;

    void LogAvailableTiles(bool isLimited)
    {
        stringBuilder.AppendLine("Filling new figures with tiles...");
        if (isLimited)
        {
            stringBuilder.AppendLine("Only uncollected tiles are taken into account:");
        }
        else if (shouldGenerateOnlyUncollectedTiles)
        {
            stringBuilder.AppendLine(
                "Only uncollected tiles should be taken into account, but there are missing logic components.\n"
                + "Taking all tile probabilities into account to avoid potential lock.");
        }
        else
        {
            stringBuilder.AppendLine("All tile probabilities are taken into account:");
        }

        if (available.Count == 0) stringBuilder.AppendLine("There are no available tiles.");
        foreach (var (id, weight) in available)
        {
            stringBuilder.AppendLine($"> Type {TilesConfig.GetTileTypeById(id)}   ID: {id}   Weight: {weight}");
        }

        ZorvaneLogger.Log(stringBuilder.ToString(), ZorvaneLogger.Context.FigureGeneration);
        stringBuilder.Clear();
    }

    /// <summary>
    /// Gives every figure with several cells a tile before any gets a second one. Only plain tiles are replaced.
    /// </summary>
    void Spread(int count, FigureItem[] figures, Random random)
    {
        using var _ = Engine.Borrow.List<FigureItem>(out var candidates);
        for (; count > 0; count--)
        {
            if (candidates.Count == 0) candidates.AddRange(figures.Where(IsSuitable));
            if (candidates.PopRandomElement(random) is not { } figure) return;

            var plainCells = figure.AsCoordsWithRotation()!.FindAll(cell => IsPlain(figure, cell));
            ReplaceCell(figure, plainCells.GetRandomElement(random), random);
        }

        static bool IsSuitable(FigureItem? figure) =>
            figure?.Sockets?.Length > 1 && figure.HasAnyTileOfTypeInBaseLayer(TileType.Simple);

        static bool IsPlain(FigureItem figure, Coord cell) =>
            figure.Sockets![cell.X, cell.Y].TileData?.Type == TileType.Simple;
    }

    /// <summary>
    /// Never picks the last figure or the last cell, unless it is the only one left. Keep it that way: otherwise, the
    /// seeds of existing levels would produce different figures.
    /// </summary>
    void PlaceOnePerFigure(int count, FigureItem[] figures, Random random)
    {
        using var _ = Engine.Borrow.List<FigureItem?>(out var candidates);
        candidates.AddRange(figures);
        while (count > 0 && candidates.PopRandomElementBroken(random) is { IsFigureItemEmpty: false } figure)
        {
            if (figure.Value == SingleCell) continue;

            var cell = figure.AsCoordsWithRotation()!.GetRandomElementBroken(random);
            ReplaceCell(figure, cell, random);
            count--;
        }
    }

    /// <summary>
    /// Replaces the tile in a cell. If the new tile needs another tile below it, adds a suitable special tile, or a
    /// plain one if there is none. A single random draw selects both tiles.
    /// </summary>
    void ReplaceCell(FigureItem figure, Coord at, Random random)
    {
        const int plainTile = 0;
        var value = random.NextDouble();
        var tile = TilesConfig.GetTileById(available.GetRandomElementByValue(value))!;
        var cell = new SocketData();
        figure.Sockets![at.X, at.Y] = cell;
        cell.SetTileData(tile);
        if (tile.RequiredTileTypes is not { Count: > 0 } required) return;

        fitting.Clear();
        foreach (var (id, weight) in available)
        {
            if (required.Contains(TilesConfig.GetTileTypeById(id))) fitting.Add(id, weight);
        }

        var tileBelow = fitting.Count > 0 ? fitting.GetRandomElementByValue(value) : plainTile;
        cell.SetTileData(TilesConfig.GetTileById(tileBelow)!);
    }
}
