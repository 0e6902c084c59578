/*
 * Chooses who generates a bank by asking a fixed list of handlers in turn whether they can run for
 * its number. OnGameStarted stores a yes or no decision in the game state, which is also passed to
 * the revive and configurable handlers. One condition object serves that decision as well as the
 * first-bank and configurable handlers. FigureItemProvider asks for a handler for each bank and
 * runs the generators it supplies.
 */
namespace Zorvane.Scripts.Game.FigureGeneration.GenerationHandlerProviders;

/// <summary>Selects the handler that generates the next bank.</summary>
public interface IFigureGenerationHandlerProvider
{
    IFigureGenerationHandler GetFigureGenerationHandler(int bankNumber);
    void OnGameStarted(int sessionCount, int levelAttempts);
}

public readonly record struct FigureGenerationHandlerProviderArgs(
    GameStateVexo GameState,
    IFieldDataProvider FieldDataProvider,
    Random Random,
    GameLogic.GameMode GameMode,
    IAllShapesPlaceableRuleConfig AllShapesPlaceableRuleConfig);

/// <summary>Selects the first handler that can run, in order of priority. The last one can always run.</summary>
public sealed class FigureGenerationHandlerProvider : IFigureGenerationHandlerProvider
{
    readonly GameStateVexo gameState;
    readonly PlaceableShapesConditionLogic placeableShapesConditionLogic;
    readonly IFigureGenerationHandler[] generationHandlersOrderedByPriority;

    public FigureGenerationHandlerProvider(FigureGenerationHandlerProviderArgs args)
    {
        var (state, field, random, mode, rules) = args;
        gameState = state;
        // Draws from RandomExtensions.Random, while the handlers below get the random generator
        // from the arguments.
        placeableShapesConditionLogic = new(RandomExtensions.Random, mode, rules, logsEnabled: true);
        // The order is the priority: a handler placed after StandardGenerationHandler would never
        // be reached, and the debug handlers override the regular rules whenever they can run.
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

    /// <summary>
    /// The result is not null only because the last handler accepts every bank number, so it must
    /// stay in the list.
    /// </summary>
    public IFigureGenerationHandler GetFigureGenerationHandler(int bankNumber) =>
        Array.Find(generationHandlersOrderedByPriority, handler => handler.CanRun(bankNumber))!;

    /// <summary>
    /// Decides whether the game may use <see cref="ConfigurableAllShapesPlaceableGenerationHandler"/>. The decision is
    /// made once per game and saved with it.
    /// </summary>
    public void OnGameStarted(int sessionCount, int levelAttempts)
    {
        // Matches a saved false as well as a saved true; only null means undecided. A continued
        // game therefore keeps its earlier result, even if the counts passed in have changed
        // since.
        if (gameState.GenerateValidShapesThisSession is { } decided)
        {
            ZorvaneLogger.Log(
                $"Generate valid shapes for this session is already decided, continuing with: ({decided})",
                ZorvaneLogger.Context.Game,
                ZorvaneLogger.Context.AllShapesPlaceable);
            return;
        }

        gameState.GenerateValidShapesThisSession =
            placeableShapesConditionLogic.CanGenerateValidFigureForSession(sessionCount, levelAttempts);
    }
}
