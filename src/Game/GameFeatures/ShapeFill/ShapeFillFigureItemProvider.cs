namespace Zorvane.Scripts.Managers.Minigames;

/// <summary>
/// Provides the figures of a picture puzzle in random order, three per bank. Once they run out, the slots stay empty.
/// </summary>
public sealed class ShapeFillFigureItemProvider : IFigureItemProvider
{
    const int FiguresInBank = 3;

    sealed class NoHandlers : IFigureGenerationHandlerProvider
    {
        public IFigureGenerationHandler GetFigureGenerationHandler(int bankNumber) =>
            throw new NotSupportedException("Shape fill levels have a fixed list of figures");
        public void OnGameStarted(int sessionCount, int levelAttempts) { }
    }

    readonly IList<FigureItem> figures;

    public ShapeFillFigureItemProvider(IEnumerable<ShapeFillFigure> figures, Random random)
    {
        var items = figures.Select(static figure => new FigureItem(figure.Value, figure.Coord)).ToList();
        this.figures = items.Shuffle(random);
    }

    public IFigureGenerationHandlerProvider FigureGenerationHandlerProvider { get; } = new NoHandlers();

    public IReadOnlyList<FigureItem> GetFigureItems(int bankNumber) =>
        [.. figures.Skip(bankNumber * FiguresInBank).Take(FiguresInBank)];
}
