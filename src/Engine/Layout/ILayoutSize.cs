namespace Zorvane.Engine;

/// <summary>A component that requests a size from the layout. A negative value means no request.</summary>
public interface ILayoutSize
{
    float Min(Axis axis);
    float Preferred(Axis axis);
    /// <summary>The object's weight when remaining space is distributed.</summary>
    float Flexible(Axis axis);
}
