using System.Numerics;

namespace Zorvane.Scripts.Screens;

/// <summary>Knows where on the map each level has its place.</summary>
public interface IMapElementsLayoutHelper
{
    /// <summary>The height at which the element begins, and how far its node lies from the middle.</summary>
    Vector2 GetMapElementPosition(int levelNumber);
    Vector2 GetMapElementSize(int levelNumber);
    /// <summary>Of all elements together.</summary>
    float MapElementsRectHeightSum { get; }
}
