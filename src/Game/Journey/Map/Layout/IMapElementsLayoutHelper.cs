using System.Numerics;

namespace Zorvane.Scripts.Screens;

/// <summary>Provides the position of each level on the map.</summary>
public interface IMapElementsLayoutHelper
{
    /// <summary>
    /// Returns a level's position: X is the horizontal offset from the centre, Y the bottom edge of the map element.
    /// </summary>
    Vector2 GetMapElementPosition(int levelNumber);
    Vector2 GetMapElementSize(int levelNumber);
    /// <summary>The total height of all map elements.</summary>
    float MapElementsRectHeightSum { get; }
}
