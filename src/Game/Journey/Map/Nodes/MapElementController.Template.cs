using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.UI.BundleObject;

public sealed partial class MapElementController
{
    /// <summary>Builds the map element for a level, with the level's node on the path at the upper edge.</summary>
    /// <param name="levelNumber">
    /// Determines the position of the node on the winding path, and the side on which awards are placed.
    /// </param>
    /// <param name="height">The height of the element. The path leads from its lower edge up to the node.</param>
    public static MapElementController Build(string name, int levelNumber, float height = GardenPath.LevelHeight)
    {
        // Up to the next level, the path stays in one half of the map. Place awards towards the other half.
        var x = GardenPath.X(levelNumber);
        var awardSide = -MathF.Sign(GardenPath.X(levelNumber + 0.5f));

        var whole = CreateElement(name, height, out var element);
        var images = Box("Images")
            .Size(1080, 2 * GardenPath.LevelHeight)
            .Pin(Align.Top, 0, -GardenPath.LevelHeight)
            .Get(out element.themeImageContainerParent);
        var node = PinToPath(ProgressionEventNodeController.Build(awardSide), x).Get(out element.elementLevel);

        whole.With(images, node);
        return element;
    }

    static SceneObject CreateElement(string name, float height, out MapElementController element)
    {
        var whole = Box(name).Size(1080, height).Pin(Align.Bottom).Add(out element).Add(out Button button);
        button.Clicked.Wire(element, static element => element.OnClickLevel());
        return whole;
    }

    static SceneObject PinToPath(SceneObject node, float x)
    {
        node.Pin(Align.Top, x);
        node.Rectangle.Pivot = new(0.5f, 0.5f);
        return node;
    }
}
