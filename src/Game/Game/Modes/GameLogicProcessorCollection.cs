namespace Zorvane.Scripts.Game.Modifiers;

/// <summary>An add-only wrapper around a list.</summary>
public sealed class ProcessorCollection<T>(List<T> underlyingList)
{
    public void Add(T element) => underlyingList.Add(element);
}

/// <summary>The rules of a game that is being set up. Features can add their own rules.</summary>
public interface IGameLogicProcessorCollection
{
    ProcessorCollection<AbstractFiguresProcessor> FigureProcessors { get; }
    ProcessorCollection<AbstractWinProcessor> WinProcessors { get; }
    ProcessorCollection<AbstractMergeTilesProcessor> MergeTilesProcessors { get; }
    ProcessorCollection<AbstractNewGameProcessor> NewGameProcessors { get; }
}

public sealed class GameLogicProcessorCollection(
    List<AbstractFiguresProcessor> figureProcessors, List<AbstractWinProcessor> winProcessors,
    List<AbstractMergeTilesProcessor> mergeTilesProcessors, List<AbstractNewGameProcessor> newGameProcessors)
    : IGameLogicProcessorCollection
{
    public ProcessorCollection<AbstractFiguresProcessor> FigureProcessors { get; } = new(figureProcessors);
    public ProcessorCollection<AbstractWinProcessor> WinProcessors { get; } = new(winProcessors);
    public ProcessorCollection<AbstractMergeTilesProcessor> MergeTilesProcessors { get; } = new(mergeTilesProcessors);
    public ProcessorCollection<AbstractNewGameProcessor> NewGameProcessors { get; } = new(newGameProcessors);
}

/// <summary>Lets a feature add rules to games of any mode.</summary>
public interface IGameLogicModifier
{
    void Modify(GameLogic.GameMode gameMode, IGameLogicProcessorCollection processorCollection);
}
