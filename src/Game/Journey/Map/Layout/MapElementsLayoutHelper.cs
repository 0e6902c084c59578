/*
 * Works out each level's place once, in Initialize, and answers later queries from that table.
 * Initialize must come first: until then the table is empty and a lookup throws.
 */
using System.Numerics;

namespace Zorvane.Scripts.Screens;

/// <summary>Stacks the map elements, from the first level at the bottom to the end of the path at the top.</summary>
public sealed class MapElementsLayoutHelper : IMapElementsLayoutHelper
{
    readonly record struct ElementPlace(Vector2 Position, Vector2 Size);

    int minLevelNumber;
    int maxLevelNumber;
    ElementPlace[] places = [];

    public float MapElementsRectHeightSum { get; private set; }

    public void Initialize(IMapNodeTemplateProvider templates, int minLevelNumber, int maxLevelNumber)
    {
        this.minLevelNumber = minLevelNumber;
        this.maxLevelNumber = maxLevelNumber;
        // Both ends are included, hence the plus one.
        places = new ElementPlace[maxLevelNumber - minLevelNumber + 1];

        MapElementsRectHeightSum = 0;
        for (var i = 0; i < places.Length; i++)
        {
            var template = templates.GetDefaultMapNodeTemplate(minLevelNumber + i);
            // The running sum is the element's bottom edge: heights of 200, 300 and 250 give
            // bottoms 0, 200 and 500, and a total of 750.
            var position = new Vector2(template.MapElementRectTarget.LocalPosition.X, MapElementsRectHeightSum);
            var size = template.Rectangle.Size;
            places[i] = new(position, size);
            MapElementsRectHeightSum += size.Y;
        }
    }

    public Vector2 GetMapElementPosition(int levelNumber) => places[IndexOf(levelNumber)].Position;
    public Vector2 GetMapElementSize(int levelNumber) => places[IndexOf(levelNumber)].Size;

    /// <summary>
    /// Numbers outside the range use the nearest end. With levels 1 to 50, level 51 gives index 49.
    /// </summary>
    int IndexOf(int levelNumber) => Math.Clamp(levelNumber, minLevelNumber, maxLevelNumber) - minLevelNumber;
}
