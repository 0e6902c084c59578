using System.Text;
using static Zorvane.Scripts.Helpers.ZorvaneLogger;

namespace Zorvane.Scripts.Game;

/// <summary>
/// Checks the figures that were guaranteed to fit. If one does not fit, for example because the rules of the level have
/// changed its tiles, resets it to plain tiles.
/// </summary>
public sealed class EnsureShapeIsPlaceableIfForced(IFigurePlacementValidator figurePlacementValidator)
    : AbstractFigurePostProcessor
{
    public override void PostProcessFigures(FigureItem[] items, Random random)
    {
        for (var i = 0; i < items.Length; i++)
        {
            var figure = items[i];
            if (!figure.ForcePlaceable || figurePlacementValidator.CanPlaceFigure(figure)) continue;

            Helpers.ZorvaneLogger.Log(
                $"Figure ({i}) should have been placeable but is not (probably modified by Figure Processors), "
                + "all of its tiles will be replaced with the default wooden tiles - "
                + "this guarantees that it is placeable again.",
                Context.Game,
                Context.AllShapesPlaceable);
            figure.ResetAllTilesToBase();
        }
    }
}

/// <summary>If none of the figures in the bank fits, replaces a random one with a one-cell figure.</summary>
public sealed class EnsureAtLeastOneFigurePlaceable(IFigurePlacementValidator figurePlacementValidator)
    : AbstractFigurePostProcessor
{
    public override void PostProcessFigures(FigureItem[] items, Random random)
    {
        if (Array.Exists(items, figurePlacementValidator.CanPlaceFigure)) return;

        var slot = GlobalRandom.Range(0, items.Length);
        items[slot] = new(random, "1");
        Helpers.ZorvaneLogger.Log($"Caught Fail circle! (Figure {slot + 1} replaced)", Context.Game);
    }
}

/// <summary>Logs the figures of each bank.</summary>
public sealed class LogFigureItemInfo(FiguresShapeMap figureShapeMap) : AbstractFigurePostProcessor
{
    readonly StringBuilder logBuilder = new();

    public override void PostProcessFigures(FigureItem[] items, Random random)
    {
        if (Logger.LogLevel < LogLevel.Info) return;

        logBuilder.Clear().AppendLine("Figure Generation Info:");
        for (var i = 0; i < items.Length; i++)
        {
            var name = figureShapeMap.GetFigureName(items[i].Value) ?? "<Undefined>";
            var note = items[i].ForcePlaceable ? "[Forced to be Placeable] " : "";
            logBuilder.AppendLine($"Figure ({i}) {name} Shape {note}");
        }
        Helpers.ZorvaneLogger.Log(logBuilder.ToString(), Context.Game, Context.FigureGeneration);
    }
}
