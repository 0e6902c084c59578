namespace Zorvane.Scripts.Screens;

/// <summary>The goal of a game that is about to start, and the views on the game screen that show it from then on.</summary>
public sealed class PopupGameStartIntent(
    IReadOnlyList<AbstractWinProcessor> winProcessors, TileCreator tileCreator, GameGoalsViewController gameGoalsView,
    SpecialLevelConfig.StyleVariant styleVariant)
{
    public IReadOnlyList<AbstractWinProcessor> WinProcessors => winProcessors;
    public TileCreator TileCreator => tileCreator;
    public GameGoalsViewController GameGoalsView => gameGoalsView;
    public SpecialLevelConfig.StyleVariant StyleVariant => styleVariant;

    public T? GetWinProcessor<T>() where T : AbstractWinProcessor => winProcessors.OfType<T>().FirstOrDefault();
}
