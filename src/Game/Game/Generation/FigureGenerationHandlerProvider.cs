namespace Zorvane.Scripts.Game.FigureGeneration.GenerationHandlerProviders;

/// <summary>Chooses the handler that generates the next bank.</summary>
public interface IFigureGenerationHandlerProvider
{
    IFigureGenerationHandler GetFigureGenerationHandler(int bankNumber);
    void OnGameStarted(int sessionCount, int levelAttempts);
}

public readonly record struct FigureGenerationHandlerProviderArgs(
    GameStateVexo GameState, IFieldDataProvider FieldDataProvider, Random Random, GameLogic.GameMode GameMode,
    IAllShapesPlaceableRuleConfig AllShapesPlaceableRuleConfig);

/// <summary>Chooses the first handler that can run, in a fixed order of priority. The last one always can.</summary>
public sealed class FigureGenerationHandlerProvider : IFigureGenerationHandlerProvider
{
    readonly GameStateVexo gameState;
    readonly PlaceableShapesConditionLogic placeableShapesConditionLogic;
    readonly IFigureGenerationHandler[] generationHandlersOrderedByPriority;

    public FigureGenerationHandlerProvider(FigureGenerationHandlerProviderArgs args)
    {
        var (state, field, random, mode, rules) = args;
        gameState = state;
        placeableShapesConditionLogic = new(RandomExtensions.Random, mode, rules, logsEnabled: true);
        generationHandlersOrderedByPriority =
        [
            new DebugSingleShapeGenerationHandler(random),
            new DebugAllShapesPlaceableGenerationHandler(field, random),
            new FirstBankAllShapesPlaceableGenerationHandler(field, random, placeableShapesConditionLogic),
            new ReviveAllShapesPlaceableGenerationHandler(field, random, state),
            new ConfigurableAllShapesPlaceableGenerationHandler(field, random, state, placeableShapesConditionLogic),
            new StandardGenerationHandler(random),
        ];
    }

    public IFigureGenerationHandler GetFigureGenerationHandler(int bankNumber) =>
        Array.Find(generationHandlersOrderedByPriority, handler => handler.CanRun(bankNumber))!;

    /// <summary>Decides, once per game, whether some of its figures are guaranteed to fit. The decision is saved with the game.</summary>
    public void OnGameStarted(int sessionCount, int levelAttempts)
    {
        if (gameState.GenerateValidShapesThisSession is { } decided)
            ZorvaneLogger.Log($"Generate valid shapes for this session is already decided, continuing with: ({decided})",
                ZorvaneLogger.Context.Game, ZorvaneLogger.Context.AllShapesPlaceable);
        else
            gameState.GenerateValidShapesThisSession =
                placeableShapesConditionLogic.CanGenerateValidFigureForSession(sessionCount, levelAttempts);
    }
}
