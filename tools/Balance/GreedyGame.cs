using Newtonsoft.Json;

namespace Zorvane.Balance;

/// <summary>A classic game of a player who always leaves the fewest holes and never looks ahead.</summary>
sealed class GreedyGame : IFieldDataProvider, IFigurePlacementValidator
{
    readonly record struct Move(int Slot, Coord At, int Holes, int Free);

    readonly BoardConfig board;
    readonly FieldData field;
    readonly List<IBoardRegionController> regions;
    readonly FigureItemProvider figures;
    readonly List<Coord> place = [], cleared = [];

    public GreedyGame(int seed)
    {
        var model = new BoardModel();
        model.Initialize(new(IsNewGame: true, IsTutorial: false, BoardId: null));
        board = model.BoardConfig;
        field = new(model.Size);
        regions = ((IRegionCreator)new RegionCreator()).CreateAll(board, field);
        var state = new GameStateVexo(seed);
        var random = new SerializableRandom(seed);
        var rules = new AllShapesPlaceableRuleConfig(new Scripts.Installers.RemoteConfig());
        var handlers = new FigureGenerationHandlerProvider(new(state, this, random, GameLogic.GameMode.Classic, rules));
        figures = new(new(3, random, state, ZorvaneConfig.ClassicFigureSet, handlers, [], [new EnsureAtLeastOneFigurePlaceable(this)]));
    }

    public FieldData GetFieldData() => field;
    public bool CanPlaceFigure(FigureItem figure) => field.TryFindFigurePlace(null, figure);

    public IEnumerable<string> Banks(int count)
    {
        for (var bank = 0; bank < count; bank++)
            yield return $"{bank,2}  {string.Join("  ", figures.GetFigureItems(bank).Select(Describe))}";

        static string Describe(FigureItem figure) => $"{figure.Name} {figure.Rotation} {JsonConvert.ToString(figure.Value)}";
    }

    public (int Figures, int Score) Play()
    {
        var (placed, score, streak) = (0, 0, 0);
        for (var bank = 0; ; bank++)
        {
            FigureItem?[] slots = [.. figures.GetFigureItems(bank)];
            if (bank == 0) figures.FigureGenerationHandlerProvider.OnGameStarted(sessionCount: 0, levelAttempts: 0);
            while (Array.Exists(slots, static figure => figure is not null))
            {
                if (FindMove(slots) is not { } move) return (placed, score);
                var points = new ScoreChanging(1, new Scripts.Installers.RemoteConfig());
                points.Placing = Drop(slots[move.Slot]!, move.At, points);
                foreach (var cell in cleared) field.GetSocketData(cell).Clear();
                if (points.IsMatching) (points.Combos, points.Streak, streak) = (points.Clearing - 1, streak, streak + 1);
                else streak = 0;
                score += points.PointsSummary;
                slots[move.Slot] = null;
                placed++;
            }
        }
    }

    Move? FindMove(FigureItem?[] slots)
    {
        Move? best = null;
        for (var slot = 0; slot < slots.Length; slot++)
        {
            if (slots[slot] is not { } figure) continue;
            for (var x = 0; x < board.Width; x++)
                for (var y = 0; y < board.Height; y++)
                {
                    if (Drop(figure, new(x, y), null) == 0) continue;
                    var (holes, free) = CountHoles();
                    foreach (var cell in place) field.GetSocketData(cell).Clear();
                    if (best is { } known && (holes, -free).CompareTo((known.Holes, -known.Free)) >= 0) continue;
                    best = new(slot, new(x, y), holes, free);
                }
        }
        return best;
    }

    /// <summary>Puts a figure down and finds what it clears. Returns the number of its cells, 0 when it does not fit.</summary>
    int Drop(FigureItem figure, Coord at, ScoreChanging? points)
    {
        place.Clear();
        cleared.Clear();
        if (!field.TryFillFigurePlace(place, figure, at)) return 0;
        foreach (var cell in place) field.GetSocketData(cell).SetTileData(new SimpleTileData());
        foreach (var region in regions) region.RefreshMatches(cleared, points);
        return place.Count;
    }

    /// <summary>A hole is a free cell with at most one free neighbour.</summary>
    (int Holes, int Free) CountHoles()
    {
        var (holes, free) = (0, 0);
        for (var x = 0; x < board.Width; x++)
            for (var y = 0; y < board.Height; y++)
            {
                if (!IsFree(x, y)) continue;
                free++;
                ReadOnlySpan<bool> around = [IsFree(x - 1, y), IsFree(x + 1, y), IsFree(x, y - 1), IsFree(x, y + 1)];
                if (around.Count(true) <= 1) holes++;
            }
        return (holes, free);
    }

    bool IsFree(int x, int y) =>
        x >= 0 && y >= 0 && x < board.Width && y < board.Height && (field.GetSocketData(new(x, y)).IsEmpty || cleared.Contains(new(x, y)));
}
