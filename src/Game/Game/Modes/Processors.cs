namespace Zorvane.Scripts.Game;

/// <summary>A rule that can modify the figures of a new bank.</summary>
public abstract class AbstractFiguresProcessor
{
    public abstract void ProcessFigures(FigureItem[] items, Random gameRandomGenerator, ITilesCollectState state);
}

/// <summary>Repairs or logs the figures of a bank after all rules have been applied.</summary>
public abstract class AbstractFigurePostProcessor
{
    public abstract void PostProcessFigures(FigureItem[] items, Random random);
}

/// <summary>A rule that places tiles on the board when a new game starts.</summary>
public abstract class AbstractNewGameProcessor
{
    public abstract void PrepareBoard(IFieldAdapter fieldAdapter, SerializableRandom gameRandomGenerator);
}

/// <summary>A rule that processes cleared tiles.</summary>
public abstract class AbstractMergeTilesProcessor
{
    public abstract void MergeTiles(
        IEnumerable<MergeTilesProcessorData> mergeTilesProcessorData, ITilesCollectState state);
}

/// <summary>A condition for winning the game. All conditions of a game must be met.</summary>
public abstract class AbstractWinProcessor
{
    public abstract bool IsWinRequirementsMet(GameStateVexo state);
}
