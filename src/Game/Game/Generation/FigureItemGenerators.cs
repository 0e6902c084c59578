namespace Zorvane.Scripts.Game.FigureGeneration.Generators;

/// <summary>Generates the figures of a bank one at a time.</summary>
public interface IFigureItemGenerator
{
    void Prepare(IFiguresSet figureSet);
    FigureItem GenerateNext(FigureItem?[] currentFigureItems, int destinationIndex);
    void CleanUp();
}

/// <summary>
/// Picks figures at random, according to their frequency. If the bank already contains the picked figure, picks a
/// second time. Each pick consumes exactly three random values.
/// </summary>
public sealed class StandardFigureItemGenerator(Random random) : IFigureItemGenerator
{
    IFiguresSet figureSet = null!;

    public void Prepare(IFiguresSet set) => figureSet = set;

    public FigureItem GenerateNext(FigureItem?[] currentFigureItems, int destinationIndex)
    {
        var candidate = GetNextFigure(figureSet, random);
        var isDouble = Array.Exists(currentFigureItems,
            figure => figure is not null && (figure.Value == candidate.Value || figure.Name == candidate.Name));
        return isDouble ? GetNextFigure(figureSet, random) : candidate;
    }

    public void CleanUp() { }

    static FigureItem GetNextFigure(IFiguresSet set, Random random)
    {
        var figure = PickFigure(set.Figures, random);
        var shape = figure is null ? "1" : figure.Value;
        if (random.NextDouble() > 0.5) shape = GameLogic.Mirror(shape);
        return new(random, shape) { Name = figure?.Name };
    }

    /// <summary>Picks one of the figures at random, by their frequency. Returns null if there are none.</summary>
    static IFigure? PickFigure(IFigure[] figures, Random random)
    {
        var total = 0f;
        foreach (var figure in figures) total += figure.Frequency;

        var target = random.NextDouble() * total;
        var sum = 0f;
        foreach (var figure in figures)
        {
            sum += figure.Frequency;
            if (sum >= target) return figure;
        }

        ZorvaneLogger.LogError(
            $"GetNextFigure: OUT OF RANGE | Index: ({figures.Length}) Length: ({figures.Length})",
            ZorvaneLogger.Context.Game);
        return figures.LastOrDefault();
    }
}

/// <summary>
/// Generates figures that all fit on the board together. If it finds no further figure, generates a single cell.
/// </summary>
public sealed class ValidFigureItemGenerator(IFieldDataProvider fieldDataProvider, Random random) : IFigureItemGenerator
{
    readonly List<IFigure> possibleFigures = [];
    FieldData modifiableFieldData = null!;

    public void Prepare(IFiguresSet figureSet)
    {
        possibleFigures.Clear();
        possibleFigures.AddRange(figureSet.Figures.Where(static figure => figure.Frequency > 0));
        modifiableFieldData = fieldDataProvider.GetFieldData().CopyCells();
    }

    public FigureItem GenerateNext(FigureItem?[] currentFigureItems, int destinationIndex)
    {
        var figure = FindPlaceableFigureItemForField(destinationIndex);
        figure.ForcePlaceable = true;
        return figure;
    }

    public void CleanUp() => possibleFigures.Clear();

    FigureItem FindPlaceableFigureItemForField(int destinationIndex)
    {
        possibleFigures.Shuffle(random);
        foreach (var figure in possibleFigures)
        {
            if (TryGetPlaceableFigureItem(figure.Name, figure.Value) is { } found) return found;
            if (TryGetPlaceableFigureItem(figure.Name, GameLogic.Mirror(figure.Value)) is { } mirrored) return mirrored;
        }

        ZorvaneLogger.Log(
            $"Valid figure generator failed to find a placeable figure for Figure ({destinationIndex}) "
            + "with the current figure set - falling back to an 'A' Figure",
            ZorvaneLogger.Context.Game,
            ZorvaneLogger.Context.AllShapesPlaceable);
        return new(random, "1");
    }

    /// <summary>
    /// Tries all rotations of the shape, beginning with a random one. Returns null if it fits in none of them.
    /// </summary>
    FigureItem? TryGetPlaceableFigureItem(string name, string shape)
    {
        var firstRotation = RotationUtils.AllRotations.GetRandomElement(random);
        var figure = new FigureItem(RotationUtils.ToAngle(firstRotation), shape);
        using var _ = Engine.Borrow.List<Coord>(out var place);
        for (var attempt = 0; attempt < RotationUtils.AllRotations.Count; attempt++)
        {
            if (modifiableFieldData.TryFindFigurePlace(place, figure))
            {
                Occupy(place, figure);
                return new(RotationUtils.ToAngle(figure.CurrentRotation), shape) { Name = name };
            }
            figure.RotateFigure();
        }
        return null;
    }

    /// <summary>Places a figure on the copy of the board, so that the next figures must fit beside it.</summary>
    void Occupy(List<Coord> place, FigureItem figure)
    {
        using var _ = Engine.Borrow.List<SocketData>(out var cells);
        figure.LoadSocketsDataOrderedByRotation(cells);
        for (var i = 0; i < place.Count; i++) modifiableFieldData.GetSocketData(place[i]).JoinSocketData(cells[i]);
    }
}

/// <summary>Always generates the same shape.</summary>
public sealed class SingleShapeFigureItemGenerator(Random random, string figureValue) : IFigureItemGenerator
{
    public void Prepare(IFiguresSet figureSet) { }
    public FigureItem GenerateNext(FigureItem?[] currentFigureItems, int destinationIndex) => new(random, figureValue);
    public void CleanUp() { }
}
