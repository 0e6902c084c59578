using Zorvane.Engine;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public sealed partial class TilesCollectCounterPanel
{
    public static SceneObject Build()
    {
        var panel = Card("TilesToCollect").AsRow(spacing: 48, around: 24).Add(out TilesCollectCounterPanel view);
        Column(
            Box("Tile").Size(84, 84).Get(out SceneObject tile).With(
                Art(Icons.Check, "Collected").Tinted(Leaf).Size(56, 56).Pin(Align.Center).Hidden().Get(out SceneObject mark)),
            Title("", Normal).Get(out TextLabel count)).Add(out view.tilesCounterTemplate);
        (view.tilesCounterTemplate.tileParent, view.tilesCounterTemplate.collectedMark, view.tilesCounterTemplate.counterText) = (tile, mark, count);
        return panel;
    }
}
