namespace Zorvane.Scripts.Screens;

/// <summary>The goals of a game that is about to start, and the views that show them on the game screen.</summary>
public sealed class PopupGameStartIntent(
    IReadOnlyList<AbstractWinProcessor> winProcessors,
    TileCreator tileCreator,
    GameGoalsViewController gameGoalsView,
    SpecialLevelConfig.StyleVariant styleVariant)
{
    public IReadOnlyList<AbstractWinProcessor> WinProcessors => winProcessors;
    public TileCreator TileCreator => tileCreator;
    public GameGoalsViewController GameGoalsView => gameGoalsView;
    public SpecialLevelConfig.StyleVariant StyleVariant => styleVariant;

    public T? GetWinProcessor<T>() where T : AbstractWinProcessor => winProcessors.OfType<T>().FirstOrDefault();
}
