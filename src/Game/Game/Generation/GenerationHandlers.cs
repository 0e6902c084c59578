using static Zorvane.Scripts.Helpers.ZorvaneLogger;

namespace Zorvane.Scripts.Game.FigureGeneration.GenerationHandlers;

/// <summary>A generator, and the behaviour that determines which slots it fills.</summary>
public readonly record struct FigureGeneratorRunArgs(
    IFigureItemGenerator Generator, IFillBankBehaviour FillBankBehaviour);

/// <summary>One way to generate a bank, and the condition under which it can be used.</summary>
public interface IFigureGenerationHandler
{
    bool CanRun(int bankNumber);
    /// <summary>
    /// Returns the generators for a bank. Call and enumerate this only once per bank: it can change the game's state.
    /// </summary>
    IEnumerable<FigureGeneratorRunArgs> GetGeneratorRunArgs(int bankNumber);
}

/// <summary>The base class for handlers that use a single generator.</summary>
public abstract class SimpleGenerationHandler(IFigureItemGenerator generator, IFillBankBehaviour fillBankBehaviour)
    : IFigureGenerationHandler
{
    public abstract bool CanRun(int bankNumber);

    public virtual IEnumerable<FigureGeneratorRunArgs> GetGeneratorRunArgs(int bankNumber) =>
        [new(generator, fillBankBehaviour)];

    private protected static void LogRule(string text) => Log(text, Context.Game, Context.AllShapesPlaceable);
}

public sealed class DebugSingleShapeGenerationHandler(Random random)
    : SimpleGenerationHandler(new SingleShapeFigureItemGenerator(random, "1"), new FillEntireBuffer())
{
    public override bool CanRun(int bankNumber) => DebugOptions.DebugSingleCell;
}

public sealed class DebugAllShapesPlaceableGenerationHandler(IFieldDataProvider field, Random random)
    : SimpleGenerationHandler(new ValidFigureItemGenerator(field, random), new FillEntireBuffer())
{
    public override bool CanRun(int bankNumber) => DebugOptions.AllShapesPlaceable;

    public override IEnumerable<FigureGeneratorRunArgs> GetGeneratorRunArgs(int bankNumber)
    {
        LogRule("All figures are placeable due to debug option.");
        return base.GetGeneratorRunArgs(bankNumber);
    }
}

public sealed class FirstBankAllShapesPlaceableGenerationHandler(
    IFieldDataProvider field, Random random, PlaceableShapesConditionLogic conditions)
    : SimpleGenerationHandler(new ValidFigureItemGenerator(field, random), new FillEntireBuffer())
{
    public override bool CanRun(int bankNumber) =>
        bankNumber == 0 && conditions.CanGenerateValidFigureItemsForFirstBank();

    public override IEnumerable<FigureGeneratorRunArgs> GetGeneratorRunArgs(int bankNumber)
    {
        LogRule("All figures will be placeable due to first valid bank rule.");
        return base.GetGeneratorRunArgs(bankNumber);
    }
}

/// <summary>Guarantees that the figures of the first banks after a play-on fit on the board.</summary>
public sealed class ReviveAllShapesPlaceableGenerationHandler(
    IFieldDataProvider field, Random random, GameStateVexo gameState)
    : SimpleGenerationHandler(new ValidFigureItemGenerator(field, random), new FillEntireBuffer())
{
    public override bool CanRun(int bankNumber) => gameState.placeableBankCount > 0;

    public override IEnumerable<FigureGeneratorRunArgs> GetGeneratorRunArgs(int bankNumber)
    {
        gameState.placeableBankCount--;
        LogRule($"All figures will be placeable now and for the next ({gameState.placeableBankCount}) banks.");
        return base.GetGeneratorRunArgs(bankNumber);
    }
}

/// <summary>
/// In each configured bank, guarantees that a random number of figures fit on the board. Only used in games that were
/// selected for this.
/// </summary>
public sealed class ConfigurableAllShapesPlaceableGenerationHandler(
    IFieldDataProvider field, Random random, GameStateVexo gameState, PlaceableShapesConditionLogic conditions)
    : IFigureGenerationHandler
{
    readonly ValidFigureItemGenerator validGenerator = new(field, random);
    readonly StandardFigureItemGenerator standardGenerator = new(random);

    public bool CanRun(int bankNumber) => gameState.GenerateValidShapesThisSession == true;

    public IEnumerable<FigureGeneratorRunArgs> GetGeneratorRunArgs(int bankNumber)
    {
        var validCount = conditions.GetNumberOfValidShapesToGenerateForBank(bankNumber);
        yield return new(validGenerator, new FillRandomSpots(random, validCount));
        yield return new(standardGenerator, new FillEmptySpots());
    }
}

public sealed class StandardGenerationHandler(Random random)
    : SimpleGenerationHandler(new StandardFigureItemGenerator(random), new FillEntireBuffer())
{
    public override bool CanRun(int bankNumber) => true;
}
