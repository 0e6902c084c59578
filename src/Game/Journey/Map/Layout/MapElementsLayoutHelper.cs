using System.Numerics;

namespace Zorvane.Scripts.Screens;

/// <summary>Stacks the map elements, from the first level at the bottom to the end of the path at the top.</summary>
public sealed class MapElementsLayoutHelper : IMapElementsLayoutHelper
{
    int minLevelNumber;
    int maxLevelNumber;
    Vector2[] positions = [];
    Vector2[] sizes = [];

    public float MapElementsRectHeightSum { get; private set; }

    public void Initialize(IMapNodeTemplateProvider templates, int minLevelNumber, int maxLevelNumber)
    {
        this.minLevelNumber = minLevelNumber;
        this.maxLevelNumber = maxLevelNumber;
        positions = new Vector2[maxLevelNumber - minLevelNumber + 1];
        sizes = new Vector2[maxLevelNumber - minLevelNumber + 1];
        MapElementsRectHeightSum = 0;
        for (var i = 0; i < positions.Length; i++)
        {
            var template = templates.GetDefaultMapNodeTemplate(minLevelNumber + i);
            positions[i] = new(template.MapElementRectTarget.LocalPosition.X, MapElementsRectHeightSum);
            sizes[i] = template.Rectangle.Size;
            MapElementsRectHeightSum += sizes[i].Y;
        }
    }

    public Vector2 GetMapElementPosition(int levelNumber) => positions[IndexOf(levelNumber)];
    public Vector2 GetMapElementSize(int levelNumber) => sizes[IndexOf(levelNumber)];

    int IndexOf(int levelNumber) => Math.Clamp(levelNumber, minLevelNumber, maxLevelNumber) - minLevelNumber;
}
