using System.Numerics;

namespace Zorvane.Scripts.Screens;

/// <summary>Provides the position of each level on the map.</summary>
public interface IMapElementsLayoutHelper
{
    /// <summary>Returns the distance of the level's node from the centre (X), and the height at which its map element begins (Y).</summary>
    Vector2 GetMapElementPosition(int levelNumber);
    Vector2 GetMapElementSize(int levelNumber);
    /// <summary>The total height of all elements.</summary>
    float MapElementsRectHeightSum { get; }
}
