using static Zorvane.Scripts.Look;

public partial class TooltipPositioner
{
    /// <summary>
    /// A bubble with these contents, above what the positioner's target is set to, or below it. One that is not adjustable stays where it
    /// is put and points to its left.
    /// </summary>
    public static SceneObject Build(bool above, params ReadOnlySpan<SceneObject> contents)
    {
        var bubble = Card("Tooltip").AsColumn(spacing: 12, around: 36).Appearing().Add(out TooltipPositioner positioner)
            .Get(out positioner.bodyContainer).With(contents).With(
                Tail(above).Get(out positioner.tail),
                Tail().Pin(Align.Left, -15).Hidden().Get(out positioner.sideTail),
                RoomAround().Get(out positioner.body));
        positioner.sideTail.Pivot = new(0.5f, 0.5f);
        positioner.sideTail.RotationZ = -90;
        return bubble;
    }

    /// <summary>What a bubble keeps free between itself and the edge of the screen.</summary>
    internal static SceneObject RoomAround() => Box("Room").Apart().Fill(-24);
}
