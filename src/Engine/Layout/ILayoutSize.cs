namespace Zorvane.Engine;

/// <summary>A component that asks for room in a layout. A negative answer asks for nothing.</summary>
public interface ILayoutSize
{
    float Min(Axis axis);
    float Preferred(Axis axis);
    /// <summary>The weight with which it takes part in room that is left over.</summary>
    float Flexible(Axis axis);
}
