namespace Zorvane.Engine;

/// <summary>A component that requests a size from the layout. Negative values request nothing.</summary>
public interface ILayoutSize
{
    float Min(Axis axis);
    float Preferred(Axis axis);
    /// <summary>The weight with which the object shares in the remaining space.</summary>
    float Flexible(Axis axis);
}
