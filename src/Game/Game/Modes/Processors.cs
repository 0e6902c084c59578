namespace Zorvane.Scripts.Game;

/// <summary>Changes the figures of every new bank.</summary>
public abstract class AbstractFiguresProcessor
{
    public abstract void ProcessFigures(FigureItem[] items, Random gameRandomGenerator, ITilesCollectState state);
}

/// <summary>Repairs or reports the figures after all other rules.</summary>
public abstract class AbstractFigurePostProcessor
{
    public abstract void PostProcessFigures(FigureItem[] items, Random random);
}

/// <summary>Fills the board of a new game.</summary>
public abstract class AbstractNewGameProcessor
{
    public abstract void PrepareBoard(IFieldAdapter fieldAdapter, SerializableRandom gameRandomGenerator);
}

/// <summary>Sees the tiles that each move has cleared.</summary>
public abstract class AbstractMergeTilesProcessor
{
    public abstract void MergeTiles(IEnumerable<MergeTilesProcessorData> mergeTilesProcessorData, ITilesCollectState state);
}

/// <summary>Tells after each move whether the game is won.</summary>
public abstract class AbstractWinProcessor
{
    public abstract bool IsWinRequirementsMet(GameStateVexo state);
}
