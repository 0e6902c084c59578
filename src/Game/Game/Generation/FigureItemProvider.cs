namespace Zorvane.Scripts.Game.FigureGeneration;

/// <summary>Provides the figures of each bank.</summary>
public interface IFigureItemProvider
{
    /// <summary>Returns the figures of a bank. The list may be reused by the next call.</summary>
    IReadOnlyList<FigureItem> GetFigureItems(int bankNumber);
    IFigureGenerationHandlerProvider FigureGenerationHandlerProvider { get; }
}

public readonly record struct FigureItemProviderArgs(
    int FiguresToGenerate,
    Random Random,
    GameStateVexo GameState,
    IReadOnlyList<ZorvaneConfig.FiguresSetByLevel> FigureSetByLevel,
    IFigureGenerationHandlerProvider FigureGenerationHandlerProvider,
    IEnumerable<AbstractFiguresProcessor> FigureProcessors,
    IEnumerable<AbstractFigurePostProcessor> FigurePostProcessors);

/// <summary>
/// Generates the figures of a bank, then applies the rules of the game to them. Server settings can be faulty, so
/// errors in generators and rules are only logged, and the standard generator fills in any missing figures.
/// </summary>
public sealed class FigureItemProvider(FigureItemProviderArgs args) : IFigureItemProvider
{
    readonly FigureItem?[] figureItemBuffer = new FigureItem?[args.FiguresToGenerate];
    readonly AbstractFiguresProcessor[] figureProcessors = [.. args.FigureProcessors];
    readonly AbstractFigurePostProcessor[] figurePostProcessors = [.. args.FigurePostProcessors];

    public IFigureGenerationHandlerProvider FigureGenerationHandlerProvider => args.FigureGenerationHandlerProvider;

    public IReadOnlyList<FigureItem> GetFigureItems(int bankNumber)
    {
        ZorvaneLogger.Log($"======> Figure Bank ({bankNumber})", ZorvaneLogger.Context.Game);
        Array.Clear(figureItemBuffer);
        var set = args.FigureSetByLevel.LastOrDefault(entry => entry.From <= bankNumber)?.GetFigureSet()
            ?? throw new InvalidOperationException($"Could not get a figure set for Bank Number ({bankNumber})");

        Log.Guard(() =>
        {
            var handler = FigureGenerationHandlerProvider.GetFigureGenerationHandler(bankNumber);
            Deal(handler.GetGeneratorRunArgs(bankNumber), set);
        });
        var hasGaps = Array.Exists(figureItemBuffer, static figure => figure is null);
        if (hasGaps) Deal([new(new StandardFigureItemGenerator(args.Random), new FillEmptySpots())], set);

        FigureItem[] figures = figureItemBuffer!;
        foreach (var processor in figureProcessors)
        {
            Log.Guard(() => processor.ProcessFigures(figures, args.Random, args.GameState));
        }
        foreach (var processor in figurePostProcessors)
        {
            Log.Guard(() => processor.PostProcessFigures(figures, args.Random));
        }
        return figures;
    }

    void Deal(IEnumerable<FigureGeneratorRunArgs> runs, IFiguresSet set)
    {
        foreach (var (generator, fill) in runs)
        {
            generator.Prepare(set);
            fill.FillBank(figureItemBuffer, generator);
            generator.CleanUp();
        }
    }
}
