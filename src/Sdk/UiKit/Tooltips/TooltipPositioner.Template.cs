using static Zorvane.Scripts.Look;

public partial class TooltipPositioner
{
    /// <summary>
    /// Builds a tooltip with the given contents and a tail at its lower edge or, if it is not <paramref name="above"/>
    /// its target, at its upper edge. A tooltip that is not adjustable keeps its position from the template and points
    /// to the left.
    /// </summary>
    public static SceneObject Build(bool above, params ReadOnlySpan<SceneObject> contents)
    {
        var bubble = Card("Tooltip").AsColumn(spacing: 12, around: 36).WithFadeIn()
            .Add(out TooltipPositioner positioner)
            .Get(out positioner.bodyContainer);

        var tail = Tail(above).Get(out positioner.tail);
        var sideTail = Tail().Pin(Align.Left, -15).Hidden().Get(out positioner.sideTail);
        positioner.sideTail.Pivot = new(0.5f, 0.5f);
        positioner.sideTail.RotationZ = -90;
        var marginArea = BuildMarginArea().Get(out positioner.body);

        return bubble.With(contents).With(tail, sideTail, marginArea);
    }

    /// <summary>Builds an area that covers the tooltip and a margin around it.</summary>
    internal static SceneObject BuildMarginArea() => Box("Room").Floating().Fill(-24);
}
